/*
 * Checks four small helpers of the level flow apart from the booted game: the factory that makes
 * views from resource paths, the controller that sends the player to the shop, the result that a
 * fiber can wait for, and the selection sort. The tests share no state. Where time matters, a test
 * host or a hand-stepped fiber moves it on, so that the state can be checked between two frames.
 */
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "foundation/collections/SortingUtility.h"
#include "meta/levelflow/ShopViewController.h"
#include "meta/levelflow/WaitableResult.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LivesView.h"
#include "presentation/screens/CompositeViewsInstanceFactory.h"

#include <gmock/gmock.h>

using namespace Client::ViewControllers;
using Engine::Handle;
using Fibers::Fiber;
using testing::StrEq;
using testing::ThrowsMessage;

namespace {

constexpr const char* CoverPath = "Views/Levels/MainLevelTransitionView";

} // namespace

TEST(ViewsInstanceFactory, FindsAClassByItsLastPathAndAnInterfaceByItsFirst)
{
    const Engine::TestHost host;
    CompositeViewsInstanceFactory views;
    views.RegisterResourcesView<LevelTransitionView>(CoverPath);
    // The same class gets a second path, of a template made for another view. That tells the two
    // lookups apart: the interface still leads to the first path, the class now to this one.
    views.RegisterResourcesView<LevelTransitionView>("Views/Lives/LivesView");

    EXPECT_EQ(views.CreateView<ILevelTransitionView>()->ViewObject().CleanName(), "MainLevelTransitionView");
    EXPECT_EQ(views.GetResourcesPath<LevelTransitionView>(), "Views/Lives/LivesView");
    // The path is found and its template loaded, but no LevelTransitionView sits on it, so the
    // handle comes back empty instead of an exception.
    EXPECT_FALSE(views.CreateView<LevelTransitionView>()) << "that template has none";
    // What counts is the registered type, not the path: the LivesView template was registered
    // above, but under another class.
    EXPECT_THAT([&] { views.CreateView<LivesView>(); },
        ThrowsMessage<std::out_of_range>(StrEq("No resources path registered for type LivesView")));
    EXPECT_THROW(views.CreateView<KorvaneModules::ViewFramework::IView>(), std::out_of_range);
}

TEST(ViewsInstanceFactory, MakesAViewLaterWhenItIsAskedAsynchronously)
{
    Engine::TestHost host;
    CompositeViewsInstanceFactory views;
    views.RegisterResourcesView<LevelTransitionView>(CoverPath);
    // A coroutine yields frames and has no return value here, so the view is handed over through
    // this shared object.
    const auto result = Engine::MakeRef<Fibers::EnumeratorResult<Handle<ILevelTransitionView>>>();

    const Fiber fiber(views.AsyncCreateView(result));
    EXPECT_FALSE(result->value);
    host.Step();
    EXPECT_TRUE(fiber.IsTerminated());
    EXPECT_TRUE(result->value);
}

TEST(ShopViewController, WaitsForAVisitToTheShopWithWhatThePlayerWants)
{
    using Engine::Ref;
    // Takes one frame, so that a single step of the controller's fiber stops in the middle of the
    // visit.
    struct Visit final : Fibers::IFiberRunnable {
        Fibers::Routine Run() override { co_yield Fibers::NextFrame; }
        void OnExit() override { }
    };
    struct Shop final : KorvaneModules::Shop::IShopViewFlowFactory {
        Ref<Fibers::IFiberRunnable> CreateFlow(Ref<KorvaneModules::Purchasing::Purchase> purchase, bool more) override
        {
            EXPECT_FALSE(more);
            wanted = Engine::Cast<Client::Shop::CoinPurchase>(purchase);
            return Engine::MakeRef<Visit>();
        }

        Ref<Client::Shop::CoinPurchase> wanted;
    };
    const Engine::TestHost host;
    const auto shop = Engine::MakeRef<Shop>();
    ShopViewController controller(shop);
    // In the manual bucket the fiber moves only by Step, which lets the exception come out in the
    // test itself. Nothing has been chosen for purchase yet, and that is what the controller
    // refuses.
    Fiber fiber(controller.ShowUntilResolved(), Fibers::FiberBucket::Manual);
    EXPECT_THROW(fiber.Step(), std::logic_error);

    controller.SetThingToPurchase("Magnet", 3, 700);
    fiber.Start(controller.ShowUntilResolved());
    fiber.Step();
    EXPECT_FALSE(fiber.IsTerminated());
    EXPECT_EQ(shop->wanted->CoinPrice, 700);
    // The caller names only the item and the amount; the controller puts them under "Inventory" in
    // the purchase's rewards.
    EXPECT_THAT(shop->wanted->Rewards.Items,
        testing::ElementsAre(KorvaneModules::GameItems::GameItemAmount({"Inventory", "Magnet"}, 3)));
}

TEST(WaitableResult, IsWaitedForUntilItIsSetAndKeepsItsValueOverAReset)
{
    Engine::TestHost host;
    Client::ControllerUtility::WaitableResult<int> answer;
    Fiber fiber(answer.WaitForValue());
    host.Run(0.1f);
    EXPECT_FALSE(fiber.IsTerminated());
    answer.Set(7);
    host.Step();
    EXPECT_TRUE(fiber.IsTerminated());

    // A reset makes the next wait block again but does not wipe the value: the new fiber is still
    // waiting while Value() goes on giving 7.
    answer.Reset();
    fiber.Start(answer.WaitForValue());
    EXPECT_FALSE(fiber.IsTerminated());
    EXPECT_EQ(answer.Value(), 7);
}

TEST(SelectionSort, GoesByKeyAndComparerAndLeavesTwoEqualOnesAsTheyAre)
{
    using Words = std::vector<std::string>;
    const auto length = [](const std::string& word) { return word.size(); };
    Words words = {"pear", "plum", "fig", "melon"};
    // Longest first, and not stable: melon swaps places with pear, which gives melon, plum, fig,
    // pear. Then fig swaps with pear, so pear ends up behind plum although it began before it. A
    // stable sort in its place would change this result.
    Client::SortingUtility::SelectionSort(words, length, std::greater());
    EXPECT_EQ(words, (Words{"melon", "plum", "pear", "fig"}));

    // With equal keys nothing is swapped. A comparison that also took equal ones would turn these
    // two round.
    words = {"pear", "plum"};
    Client::SortingUtility::SelectionSort(words, length);
    EXPECT_EQ(words, (Words{"pear", "plum"}));
}
