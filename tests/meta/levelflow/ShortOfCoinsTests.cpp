/*
 * Puts three offers that cost coins, to continue, to refill lives and to refill a booster, before
 * a player who is one coin short. The game is booted whole, but its shop flow is replaced by a
 * scripted one that records the wanted price and then runs a callback chosen by the test. The
 * first visit to the shop brings nothing and must leave the offer open; the second brings coins,
 * and the offer must then pay for itself.
 */
#include "boot/Boot_DI.h"
#include "composition/IDIConfiguration.h"
#include "economy/inventory/IInventory.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "fibers/Fiber.h"
#include "level/progression/LevelProgression.h"
#include "meta/levelflow/ContinueViewController.h"
#include "meta/levelflow/RefillBoosterViewController.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace Client::ViewControllers;
using Engine::MakeRef;
using Engine::Ref;
using testing::ElementsAre;

namespace {

/// Notes the price that each visitor is after, and lets the test say what happens there.
struct ScriptedShop final : IShopViewFlowFactory {
    struct Visit final : Fibers::IFiberRunnable {
        Fibers::Routine Run() override
        {
            // The visit lasts past a frame, so the offer has to wait for its end before it looks
            // at the coins again.
            co_yield Fibers::NextFrame;
            happens();
        }
        void OnExit() override { }
        std::function<void()> happens;
    };

    Ref<Fibers::IFiberRunnable> CreateFlow(Ref<KorvaneModules::Purchasing::Purchase> wanted, bool) override
    {
        prices.push_back(Engine::Cast<Client::Shop::CoinPurchase>(wanted)->CoinPrice);
        const auto visit = MakeRef<Visit>();
        // The callback is copied here, so the test must set it before it taps Buy; a later change
        // reaches only the next visit.
        visit->happens = happens;
        return visit;
    }

    std::vector<int> prices;
    std::function<void()> happens = [] { };
};

/// All systems of the game with that shop, and no screen after the boot's own.
struct BootWithScriptedShop final : Boot_DI {
    void ConfigureDI(IDIConfiguration& configuration, DIContainer& container) override
    {
        // The game's own bindings go in first, and the scripted shop is then put over the one for
        // the shop flow.
        Boot_DI::ConfigureDI(configuration, container);
        configuration.ForAll().WhenInjecting<IShopViewFlowFactory>().UseObject(shop);
    }
    Fibers::Routine StartGame(Ref<IDIInstanceLocator>) override { co_return; }

    const Ref<ScriptedShop> shop = MakeRef<ScriptedShop>();
};

} // namespace

TEST(ShortOfCoins, AnOfferLeadsToTheShopStaysAndIsPaidWithoutASecondPressWhenThatBringsEnough)
{
    BootedGame game;
    ScriptedShop& shop = *Engine::Scene::Create("Boot").AddComponent<BootWithScriptedShop>().shop;
    game.host.Run(2.0f);
    game.Progression()->SetNextLevelToPlay(4); // New players are given lives.
    Engine::Scene::Destroy(game.Shown<KorvaneModules::ViewFramework::IView>()->ViewObject()); // the boot view

    const auto factory = game.Get<IViewControllerFactory>();
    const auto magnets = factory->CreateViewController<RefillBoosterViewController>();
    magnets->SetBoosterToPurchase("Magnet", "Test");
    const std::pair<Ref<KorvaneModules::ViewControllers::IViewController>, int> offers[] = {
        {factory->CreateViewController<ContinueViewController>(), 900},
        {factory->CreateViewController<RefillLivesViewController>(), 1200},
        {magnets, 600},
    };
    for (const auto& [offer, price] : offers) {
        SCOPED_TRACE(price);
        shop.prices.clear();
        shop.happens = [] { };
        // Brings the balance to one below the price, whatever the round before left. With 5 coins
        // and a price of 1200 it adds 1194, which makes 1199.
        game.Inventory()->Add("Coin", price - 1 - game.Coins(), "Test");
        const Fibers::Fiber fiber(offer->ShowUntilResolved());
        game.Tap("Buy");
        game.host.Run(0.5f);
        EXPECT_THAT(shop.prices, ElementsAre(price));
        EXPECT_EQ(game.Coins(), price - 1);
        EXPECT_FALSE(fiber.IsTerminated());

        // One coin would do; with six, the 5 left over prove that the price was taken exactly
        // once: 899 + 6 - 900 = 5.
        shop.happens = [&game] { game.Inventory()->Add("Coin", 6, "Test"); };
        game.Tap("Buy");
        game.host.Run(0.5f);
        EXPECT_EQ(game.Coins(), 5);
    }
    EXPECT_EQ(game.Lives(), 5);
    EXPECT_EQ(magnets->Result(), RefillBoosterResult::Refilled);
}
