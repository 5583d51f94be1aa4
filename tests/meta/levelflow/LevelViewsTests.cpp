/*
 * Opens the views of the level flow through their controllers, over a running level, and checks
 * what they tell, what they sell, which result they give and that they leave nothing behind. A
 * fiber runs a controller's ShowUntilResolved; the test taps buttons and lets frames pass until
 * the fiber ends, then reads the result from the controller. Coins, lives and boosters are set
 * straight in the inventory, before or while a view is open. Three offers that cost coins share
 * one set of tests, fed from a table of how to open them, what they cost and what they give.
 */
#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/shop/ShopView.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "fibers/Fiber.h"
#include "level/boosters/IBoosters.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "meta/levelflow/MainLevelCompletedView.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "meta/levelflow/internal/LevelPausedView.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LivesView.h"
#include "meta/levelflow/internal/MainContinueView.h"
#include "meta/levelflow/internal/MainLevelFailedView.h"
#include "meta/levelflow/internal/MissingCoinsNote.h"
#include "meta/levelflow/internal/RefillBoostersView.h"
#include "meta/levelflow/internal/SettingsView.h"
#include "meta/mainflow/LevelConsequences.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "presentation/screens/ICameraStack.h"
#include "tests/meta/hud/LevelWithHud.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Client::ViewControllers;
using Engine::Handle;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Screen;
using KorvaneModules::ViewControllers::IViewController;
using KorvaneModules::ViewFramework::IView;

namespace {

/// The views are shown by hand, over a level in which nothing happens.
struct LevelViews : testing::Test, LevelWithHud {
    LevelViews()
        : LevelWithHud("01-Picnic")
    {
        Progression()->SetNextLevelToPlay(100); // unlocks all boosters
    }

    template <class T> Ref<T> Create() const { return Get<IViewControllerFactory>()->CreateViewController<T>(); }
    // Runs the controller in the fixture's one fiber and keeps a reference to it, so a caller may
    // drop the returned one while the view is still open.
    template <class T> Ref<T> Open(Ref<T> opened)
    {
        fiber.Start(opened->ShowUntilResolved());
        controller = opened;
        return opened;
    }
    Ref<ContinueViewController> OfferToContinue(AskForContinueReason reason = AskForContinueReason::OutOfTime)
    {
        const auto offer = Create<ContinueViewController>();
        // The reason and the level's services must be handed over before the fiber starts to show
        // the view.
        offer->Initialize(reason, Shown<KorvaneModules::Quarlow::Element>()->LevelPlayServices());
        return Open(offer);
    }
    Ref<LevelPausedViewController> Pause(QuitOutcome outcome = QuitOutcome::CostsLife)
    {
        const auto pause = Create<LevelPausedViewController>();
        pause->Initialize(outcome, Shown<KorvaneModules::Quarlow::Element>()->LevelPlayServices());
        return Open(pause);
    }
    Ref<RefillBoosterViewController> OfferMagnets()
    {
        const auto offer = Create<RefillBoosterViewController>();
        // Needed before showing: without a booster the controller throws, as a test below checks.
        offer->SetBoosterToPurchase("Magnet", "LevelPlaying");
        return Open(offer);
    }
    Ref<RefillLivesViewController> OfferLives()
    {
        // Starts from no life at all, so that any life counted later came from the purchase or
        // from the test.
        Hold("Life", 0);
        const auto offer = Create<RefillLivesViewController>();
        offer->SetPurchaseSource("TryLevel");
        return Open(offer);
    }
    bool Closes()
    {
        // Lets up to half a second of game time pass, so it is a step of the test and not a mere
        // question. Both must hold: the fiber has ended, and no view is left on the screen.
        return host.RunUntil([this] { return fiber.IsTerminated(); }, 0.5f) && !Shown<IView>();
    }

    /// Each view with what opens it.
    std::vector<std::pair<std::string, std::function<void()>>> AllViews()
    {
        // The functions hold on to this fixture and open their view in its one fiber, so an
        // earlier view has to be closed or terminated first.
        return {
            {"pause", [this] { Pause(); }},
            {"continue", [this] { OfferToContinue(); }},
            {"completed", [this] { Open(Create<LevelCompletedViewController>()); }},
            {"failed", [this] { Open(Create<LevelFailedViewController>()); }},
            {"boosters", [this] { OfferMagnets(); }},
            {"lives", [this] { OfferLives(); }},
            {"settings", [this] { Open(Create<SettingsViewController>()); }},
        };
    }
    /// There is no store here.
    void LeaveTheShop() { BootedGame::Tap(WaitFor<Client::Shop::ShopErrorView>(), "Ok"); }

    Ref<IViewController> controller;
    // Declared after the controller and therefore destroyed before it, so the fiber doesn't
    // outlive what it runs.
    Fibers::Fiber fiber;
};

// A loss that a test can switch on and off. The name of its visual is what the tests look for in
// the view.
struct Loss final : Client::ILevelConsequence {
    bool IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices&) override { return isRelevant; }
    SceneObject& GetVisualToShow() override { return Engine::Scene::Create("Loss"); }
    bool isRelevant = true;
};

// Cost and amount are functions because the booster's numbers can be asked for only once a game is
// running.
struct Offer {
    const char* name;
    std::function<void(LevelViews&)> open;
    std::function<int(LevelViews&)> cost;
    const char* item; // what it sells, if anything
    std::function<int(LevelViews&)> amount;

    // Found by GoogleTest, which then prints the offer's name when a test fails instead of its
    // bytes.
    friend void PrintTo(const Offer& offer, std::ostream* out) { *out << offer.name; }
};

// The tests take price and amount from the game, so they hold when its balancing changes.
const KorvaneModules::Quarlow::IBooster& Magnet(const LevelViews& game)
{
    return game.Get<IBoosters>()->GetBooster("Magnet");
}

// Nothing here touches a game until a test calls it, so the table can be built before any game
// exists. Continue sells no item; what it gives is checked in a test of its own.
const Offer Offers[] = {
    {"Continue", [](auto& game) { game.OfferToContinue(); }, [](auto&) { return 900; }, "", [](auto&) { return 0; }},
    {"Lives", [](auto& game) { game.OfferLives(); }, [](auto&) { return 1200; }, "Life", [](auto&) { return 5; }},
    {"Boosters", [](auto& game) { game.OfferMagnets(); }, [](auto& game) { return Magnet(game).Cost(); }, "Magnet",
        [](auto& game) { return Magnet(game).PurchaseAmount(); }},
};

struct CoinOffers : LevelViews, testing::WithParamInterface<Offer> {
    /// Gives the button that pays.
    SceneObject& OpenWith(int coins)
    {
        // The coins are set before the view opens, so it comes up with the right state for them.
        Hold("Coin", coins);
        GetParam().open(*this);
        // Searches the whole scene, not just the view, and takes the first match.
        for (const auto& button : Engine::Scene::FindAll<Engine::Button>()) {
            if (button->GetSceneObject().Name() == "Buy")
                return button->GetSceneObject();
        }
        // Thrown rather than expected, since a reference must be returned and the test can't go on
        // without the button.
        throw std::logic_error("Nothing is offered");
    }
    int Cost() { return GetParam().cost(*this); }
    // Counts what is held, which equals what was bought only if the item began at zero. OfferLives
    // sees to that for lives.
    int Bought() const { return Inventory()->GetAmount(GetParam().item); }
    /// A press on the offer while the player is in the shop, which has no store here and takes a moment to say so.
    static void PressBehindTheShop(const std::string& name)
    {
        // Clicks the buttons directly, because a touch would land on the shop that lies over them.
        for (const auto& button : Engine::Scene::FindAll<Engine::Button>()) {
            if (button->GetSceneObject().Name() == name)
                button->Click();
        }
    }
};

} // namespace

TEST_P(CoinOffers, ArePaidOnceHoweverOftenTheButtonIsTapped)
{
    // Enough for three purchases, so a second one would go through and show. For lives at 1200 the
    // test starts with 3600 and must end with 2400.
    const Handle<SceneObject> buy = OpenWith(Cost() * 3);
    host.Run(1.0f);
    EXPECT_TRUE(Shows(L::FormatNumber(Cost())));
    // Worked out once, before the first tap. Later taps hit the same pixel even when the button
    // has moved or gone, as a real finger would.
    const Engine::Vector3 place = buy->FindAbove<Engine::Canvas>()->camera->WorldToScreen(
        buy->FindDescendant("Body/Face")->GetTransform().Position());
    // Sixteen taps in all, two in each of eight frames.
    for (int frame = 0; frame < 8; ++frame) { // with two fingers, in every frame
        for (const int finger : {0, 1}) {
            host.TouchDown({place.x, place.y}, finger);
            host.TouchUp({place.x, place.y}, finger);
        }
        host.Step();
    }
    host.Run(0.5f);
    EXPECT_EQ(Coins(), Cost() * 2);
    EXPECT_EQ(Bought(), GetParam().amount(*this));
}

TEST_P(CoinOffers, IgnoreTapsWhileTheyAppearAndForAMomentAfterwards)
{
    SceneObject& buy = OpenWith(Cost());
    // The waits add up: the taps come about 0.15 s and 0.6 s after opening. The coins would
    // suffice, so an accepted tap would show.
    for (const float seconds : {0.15f, 0.45f}) {
        host.Run(seconds);
        host.Tap(buy);
    }
    // Leaves time for a purchase that starts late, before the coins are counted.
    host.Run(1.0f);
    EXPECT_EQ(Coins(), Cost());
    EXPECT_FALSE(fiber.IsTerminated());
}

TEST_P(CoinOffers, SayThatOneCoinIsMissingAndTakeNothingUntilItIsThere)
{
    OpenWith(Cost() - 1);
    // With too few coins this leads to the shop instead of paying.
    Tap("Buy");
    LeaveTheShop();
    host.Run(0.5f);
    EXPECT_TRUE(Shows(L::Format("Not enough coins: you have {0}", Cost() - 1)));
    EXPECT_EQ(Coins(), Cost() - 1);
    EXPECT_EQ(Bought(), 0);

    // The note has to go as soon as the coin arrives, without a frame in between.
    Inventory()->Add("Coin", 1, "Test");
    EXPECT_FALSE(Engine::Scene::FindAny<MissingCoinsNote>()->label->IsActiveAndEnabled());
    Tap("Buy");
    // One frame is enough to pay. For lives: 1199 + 1 - 1200 = 0.
    host.Step();
    EXPECT_EQ(Coins(), 0);
}

TEST_P(CoinOffers, CostNothingWhenTheyAreTurnedDown)
{
    // The exact price is there, so that nothing but the choice prevents the purchase.
    OpenWith(Cost());
    Tap("Exit");
    EXPECT_TRUE(Closes());
    EXPECT_EQ(Coins(), Cost());
    EXPECT_EQ(Bought(), 0);
}

TEST_P(CoinOffers, ArePaidOnceThoughTheButtonIsPressedAgainOnTheWayBackFromTheShop)
{
    OpenWith(Cost() - 1);
    Tap("Buy");
    host.Run(0.5f);
    // Pressed while the first purchase still waits for the shop, so two could be pending at once.
    PressBehindTheShop("Buy");
    // Arrives during the visit, so the waiting purchase goes through on return without another
    // tap. For lives: 1199 + 2401 = 3600, which leaves 2400 after one payment and 1200 after two.
    Inventory()->Add("Coin", 2 * Cost() + 1, "Test");
    LeaveTheShop();
    host.Run(1.0f);
    EXPECT_EQ(Coins(), 2 * Cost());
    EXPECT_EQ(Bought(), GetParam().amount(*this));
}

TEST_P(CoinOffers, AreNotBoughtByWhoLeavesOnTheWayBackFromTheShop)
{
    OpenWith(Cost() - 1);
    Tap("Buy");
    host.Run(0.5f);
    // Now the offer could be paid, and the waiting purchase would go through if leaving didn't
    // call it off.
    Inventory()->Add("Coin", 1, "Test");
    PressBehindTheShop("Exit");
    // The message of the shop is still unanswered here. Leaving must end the whole flow anyway,
    // and the shop has to go with it.
    EXPECT_TRUE(host.RunUntil([this] { return fiber.IsTerminated(); }, 0.5f)) << "Nobody waits for the shop any more";
    host.Run(0.5f);
    EXPECT_FALSE(Shown<IView>());
    EXPECT_EQ(Coins(), Cost());
    EXPECT_EQ(Bought(), 0);
}

// GoogleTest numbers the rows from zero in the order of the table, so a name ending in /0 means
// Continue.
INSTANTIATE_TEST_SUITE_P(All, CoinOffers, testing::ValuesIn(Offers));

// Each way to get the item is tried with the offer simply open and with a purchase waiting for the
// shop.
TEST_F(LevelViews, ARefillThatIsNoLongerNeededGoesByItselfAndCostsNothing)
{
    const struct {
        const char* name;
        std::function<void(const std::string& item)> arrives;
    } cases[] = {
        {"one", [this](const std::string& item) { Inventory()->Add(item, 1, "Test"); }},
        {"a free one", [this](const std::string& item) { Inventory()->AddFreeTokens(item, 1, "Test"); }},
        {"a pass", [this](const std::string& item) { Inventory()->AddUnlimitedSeconds(item, 5, "Test"); }},
    };
    for (const auto& [name, arrives] : cases) {
        for (const bool isShopping : {false, true}) {
            SCOPED_TRACE(fmt::format("{} comes {}", name, isShopping ? "during a visit to the shop" : "meanwhile"));
            const auto meanwhile = [&](const std::string& item) {
                // No coins send the tap on Buy to the shop; otherwise the offer just stands there.
                Hold("Coin", isShopping ? 0 : 5000);
                host.Run(1.0f);
                if (isShopping)
                    Tap("Buy");
                // Comes before the item, so that a purchase still waiting could be paid and would
                // be noticed.
                Hold("Coin", 5000);
                arrives(item);
                if (isShopping)
                    LeaveTheShop();
                host.Run(0.1f);
            };
            const auto magnets = OfferMagnets();
            meanwhile("Magnet");
            EXPECT_TRUE(Closes());
            EXPECT_EQ(magnets->Result(), RefillBoosterResult::Refilled) << "One may be used now";

            const auto lives = OfferLives();
            meanwhile("Life");
            // Unlike the booster offer, this view stays open and merely hides its refill.
            EXPECT_FALSE(Shown<LivesView>()->refillPivot->IsActive());
            // Longer than the five seconds of the pass. When it has run out there is no life
            // again, and the purchase that was given up must not wake.
            host.Run(6.0f); // The pass ends, and nobody has pressed anything since.
            EXPECT_EQ(Coins(), 5000);
            Tap("Exit");
            EXPECT_TRUE(Closes());

            // Clears what the arrivals leave, a unit or a free token, or the next round's offer
            // would not be needed from the start. The passes have run out by now.
            for (const std::string item : {"Magnet", "Life"}) {
                Hold(item, 0);
                Hold(item + "_FreeToken", 0);
            }
        }
    }
}

TEST_F(LevelViews, TheOfferToContinueTellsItsReasonAndGivesTimeOnlyWhereThatIsShort)
{
    const struct {
        AskForContinueReason reason;
        const char* picture;
        const char* button;
        bool continues;
        // Seconds added to the clock. Being killed gives none, and turning the offer down gives
        // none either.
        int seconds;
    } cases[] = {
        {AskForContinueReason::OutOfTime, "OutOfTime", "Buy", true, 60},
        {AskForContinueReason::KilledByObject, "Killed", "Buy", true, 0},
        {AskForContinueReason::KilledShortOfTime, "KilledShortOfTime", "Buy", true, 60},
        {AskForContinueReason::OutOfTime, "OutOfTime", "Exit", false, 0},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(fmt::format("{}, {}", one.picture, one.button));
        // Exactly one purchase, set again for each case since the one before may have spent it.
        Hold("Coin", 900);
        const auto offer = OfferToContinue(one.reason);
        for (const auto& entry : Shown<MainContinueView>()->reasonPivots)
            EXPECT_EQ(entry.pivot->IsActive(), entry.pivot->Name() == one.picture);
        Tap(one.button);
        ASSERT_TRUE(Closes());
        EXPECT_EQ(offer->GetResult().ShouldContinue, one.continues);
        EXPECT_EQ(offer->GetResult().AddedTime, one.seconds);
    }
    // Once for each of the four offers, whatever the reason and the button.
    EXPECT_EQ(heard->Count("Lose"), 4);
}

TEST_F(LevelViews, ThePauseViewTellsWhatWasChosen)
{
    for (const auto& [button, result] :
        {std::pair("Resume", LevelPausedViewResult::Resume), std::pair("Quit", LevelPausedViewResult::QuitLevel)}) {
        const auto pause = Pause();
        Tap(button);
        // The result is read after the view has closed, when the choice is final.
        ASSERT_TRUE(Closes());
        EXPECT_EQ(pause->Result(), result);
    }
}

TEST_F(LevelViews, ThePauseViewNamesAllThatAQuitCostsAndCallsItFreeOnlyWhenItIs)
{
    // Registered once and then switched, so that the same loss counts in some cases and not in
    // others.
    const auto loss = Engine::MakeRef<Loss>();
    Get<Client::ILevelConsequencesRegistry>()->Register(loss);
    const struct {
        QuitOutcome outcome;
        bool isMoreLost;
        // Names of the notes that are visible, in the order in which they are looked up below,
        // with a blank between them.
        const char* notes;
    } cases[] = {
        {QuitOutcome::CostsLife, false, "CostsLife"},
        {QuitOutcome::CostsLife, true, "CostsLife Warning Loss"},
        {QuitOutcome::IsFree, false, "IsFree"},
        {QuitOutcome::IsFree, true, "Warning Loss"},
        {QuitOutcome::LevelGoesOn, true, "LevelGoesOn"},
    };
    for (const auto& [outcome, isMoreLost, notes] : cases) {
        loss->isRelevant = isMoreLost;
        Pause(outcome);
        std::vector<std::string> shown;
        for (const char* const note :
            {"CostsLife", "IsFree", "LevelGoesOn", "Losses/Warning", "Losses/Consequences/Loss"}) {
            const auto object =
                Shown<LevelPausedView>()->ViewObject().FindDescendant(fmt::format("SafeArea/Board/{}", note));
            // A loss that isn't relevant may have no object at all. Missing and inactive both
            // count as not shown.
            if (object && object->IsActiveInScene())
                shown.push_back(object->Name());
        }
        // Only the last part of a path is the object's name, so Losses/Warning appears as Warning.
        EXPECT_EQ(fmt::format("{}", fmt::join(shown, " ")), notes);
        Tap("Resume");
        ASSERT_TRUE(Closes());
    }
}

TEST_F(LevelViews, TheOfferToContinueShowsWhatWouldBeLostAtTheFirstExitAndLeavesAtTheSecond)
{
    // Two of the three are relevant, which is why two children are expected below.
    for (const bool isRelevant : {true, false, true}) {
        const auto loss = Engine::MakeRef<Loss>();
        loss->isRelevant = isRelevant;
        Get<Client::ILevelConsequencesRegistry>()->Register(loss);
    }

    const auto offer = OfferToContinue();
    const Handle<MainContinueView> view = Shown<MainContinueView>();
    Tap("Exit");
    host.Run(0.2f);
    // Taps the button's place at once, 0.2 s after the first Exit.
    host.Tap(*view->ViewObject().FindDescendant("SafeArea/Board/Exit")); // before anybody can have read it
    // Closes also lets half a second pass, so the last Exit comes late enough to count.
    ASSERT_FALSE(Closes());
    const SceneObject& losses = view->consequenceContainer->GetSceneObject();
    ASSERT_EQ(losses.Children().size(), 2u);
    EXPECT_TRUE(losses.Children().front()->IsActiveInScene());
    // The visual was created outside the view and has to take on its layer, or a camera that draws
    // that layer alone would leave it out.
    EXPECT_EQ(losses.Children().front()->Layer(), view->ViewObject().Layer());
    EXPECT_TRUE(view->consequenceLabel->IsActiveAndEnabled());
    // The picture of the reason makes room for the losses.
    EXPECT_FALSE(view->reasonPivots.front().pivot->IsActive());
    Tap("Exit");
    EXPECT_TRUE(Closes());
    EXPECT_FALSE(offer->GetResult().ShouldContinue);
}

TEST_F(LevelViews, ThePauseViewHidesItsCheatsAndLeadsToTheSettings)
{
    Pause();
    const Handle<LevelPausedView> view = Shown<LevelPausedView>();
    for (const auto& cheat : {view->completeLevelButton, view->failLevelButton}) {
        EXPECT_FALSE(cheat->IsActiveAndEnabled());
        // Raised by hand although the button can't be pressed. The pause view has to survive it,
        // since its Settings button is tapped next.
        cheat->Clicked().Raise();
    }

    Tap("Settings");
    Tap("Music");
    EXPECT_FALSE(Get<KorvaneModules::AudioSystem::IClientAudioSettings>()->IsAllowedToPlayMusic());
    Tap("Close");
    host.Step();
    EXPECT_FALSE(Shown<SettingsView>());
    // Closing the settings leads back to the pause view, which is still waiting for a choice.
    EXPECT_FALSE(fiber.IsTerminated());

    Tap("Settings");
    WaitFor<SettingsView>();
    fiber.Terminate();
    host.Run(0.1f);
    EXPECT_FALSE(Shown<SettingsView>()) << "They go with the view whose button has opened them";
}

TEST_F(LevelViews, TheCelebrationShowsTheCoinsAndEndsByItselfOrByAnyPressThatIsNotHasty)
{
    const auto celebration = Create<LevelCompletedViewController>();
    celebration->SetVisualCoinRewardAmount(137);
    Open(celebration);
    // Together with the half second in Closes, this puts the end of the celebration between 2.2
    // and 2.7 s after its start.
    host.Run(2.2f);
    EXPECT_TRUE(Shows("137"));
    EXPECT_EQ(heard->Count("Win"), 1);
    EXPECT_TRUE(Closes());

    Open(Create<LevelCompletedViewController>());
    // The tap at 0.3 s is too hasty and changes nothing. The one 0.2 s later ends the celebration
    // well before its time.
    host.Run(0.3f);
    TapAnywhere();
    EXPECT_TRUE(Shown<IView>());
    host.Run(0.2f);
    TapAnywhere();
    EXPECT_FALSE(Shown<IView>());
}

TEST_F(LevelViews, APreGameBoosterButtonShowsHowItsBoosterWouldBePaid)
{
    Hold("TimeIncrease", 0);
    Open(Create<LevelFailedViewController>());
    // The second button, which holds TimeIncrease and which Tap reaches as Second.
    const Client::PreGameBoosterButton& button = *Shown<MainLevelFailedView>()->preGameBoosterButtons.at(1);
    // Strings together the names of the active parts in a fixed order, so SelectedTick means that
    // the parts Selected and Tick are both visible. A part that should have gone shows up as extra
    // text.
    const auto look = [&button] {
        std::string shown;
        for (const auto& pivot : {button.lockedPivot, button.selectedPivot, button.checkmark, button.freePivot,
                 button.unlimitedPivot, button.plusSignPivot, button.amountPivot})
            shown += pivot->IsActiveInScene() ? pivot->Name() : "";
        return shown;
    };

    EXPECT_EQ(look(), "More");
    Hold("TimeIncrease", 2);
    EXPECT_EQ(look(), "Amount");
    EXPECT_EQ(button.amountLabel->Text(), "2");
    Tap("Second");
    EXPECT_EQ(look(), "SelectedTick");
    // The booster was selected as one from stock. The pass takes over how it is paid without
    // another tap.
    Inventory()->AddUnlimitedSeconds("TimeIncrease", 60, "Test");
    EXPECT_EQ(look(), "SelectedUnlimited");
    // A free token comes before a pass that is still running, and after the tap the booster is
    // selected.
    Inventory()->AddFreeTokens("TimeIncrease", 1, "Test");
    Tap("Second");
    EXPECT_EQ(look(), "SelectedFree");
}

TEST_F(LevelViews, ASurplusBoosterIsLoggedAndNeitherOfferedNorSelected)
{
    // The failed view selects free boosters by itself, so the token would get Magnet selected if a
    // button took it on.
    Inventory()->AddFreeTokens("Magnet", 1, "Test");
    Open(Create<LevelFailedViewController>());
    const auto selection = Get<ILevelPreGameBoosters>();
    const auto boosters = Get<IBoosters>()->GetAllBoostersOfType(KorvaneModules::Quarlow::BoosterType::InGame);
    // Compares by id through a projection. The result is dereferenced unchecked, so Magnet has to
    // be among the boosters of this type.
    const auto magnet = *std::ranges::find(boosters, "Magnet", &KorvaneModules::Quarlow::IBooster::Id);

    // Announced before the call that logs it. No button is left for another booster, so this one
    // is reported and passed over.
    host.ExpectError("Not enough PreGameBoosterButtons in MainLevelsPreGameView to initialize all boosters: Magnet");
    Shown<MainLevelFailedView>()->InitializePreGameBoosterButton(
        selection, magnet, *Get<Client::Icons::IInventoryIcons>(), *Inventory());
    EXPECT_FALSE(selection->IsAlreadySelected("Magnet"));
}

TEST_F(LevelViews, TheFailedViewBeginsWithOnlyFreeBoostersSelectedAndKeepsTheSelection)
{
    const auto selection = Get<ILevelPreGameBoosters>();
    Hold("PermanentSizeIncrease", 1);
    // Chosen before the view opens and paid from stock, so the view must drop it; the free one is
    // selected without a tap.
    selection->SetAsSelected("PermanentSizeIncrease");
    Inventory()->AddFreeTokens("TimeIncrease", 1, "Test");

    const auto failed = Open(Create<LevelFailedViewController>());
    EXPECT_FALSE(selection->IsAlreadySelected("PermanentSizeIncrease"));
    EXPECT_TRUE(selection->IsAlreadySelected("TimeIncrease"));
    // Selects the dropped one again by hand, and this choice must outlast the closing of the view.
    Tap("First");
    Tap("Retry");
    ASSERT_TRUE(Closes());
    EXPECT_TRUE(failed->ShouldRetry());
    EXPECT_THAT(selection->GetAndConsumeBoosters("Test"),
        testing::UnorderedElementsAre("TimeIncrease", "PermanentSizeIncrease"));
}

TEST_F(LevelViews, TheFailedViewSellsAMissingBoosterAndSelectsIt)
{
    const auto failed = Open(Create<LevelFailedViewController>());
    // None is in stock, so the tap opens the booster offer over the failed view instead of
    // selecting.
    Tap("Second");
    Tap("Buy");
    host.Run(0.5f);
    EXPECT_FALSE(Shown<RefillBoostersView>());
    // Selected by the purchase itself, with no second tap on the button.
    EXPECT_TRUE(Get<ILevelPreGameBoosters>()->IsAlreadySelected("TimeIncrease"));
    EXPECT_TRUE(Shown<MainLevelFailedView>()->preGameBoosterButtons.at(1)->checkmark->IsActiveInScene());
    Tap("Exit");
    ASSERT_TRUE(Closes());
    EXPECT_FALSE(failed->ShouldRetry());
}

TEST_F(LevelViews, ALockedBoosterIsNotSelectedThoughItIsFree)
{
    // Takes back the unlocking done by the fixture. The free token would otherwise have the
    // booster selected as soon as the view opens.
    Progression()->SetNextLevelToPlay(1);
    Inventory()->AddFreeTokens("TimeIncrease", 1, "Test");
    Open(Create<LevelFailedViewController>());
    Tap("Second");
    EXPECT_FALSE(Get<ILevelPreGameBoosters>()->IsAlreadySelected("TimeIncrease"));
}

TEST_F(LevelViews, TheBoosterOfferClosesAfterAPurchaseAndNeedsABooster)
{
    const auto offer = OfferMagnets();
    EXPECT_TRUE(Shows(fmt::format("+{}", Magnet(*this).PurchaseAmount())));
    // The counter follows the inventory at once, and what is left still pays for the purchase.
    Hold("Coin", 777);
    EXPECT_EQ(Shown<RefillBoostersView>()->currentCoinAmountText->Text(), "777");
    Tap("Buy");
    ASSERT_TRUE(Closes());
    EXPECT_EQ(offer->Result(), RefillBoosterResult::Refilled);

    const auto unprepared = Create<RefillBoosterViewController>();
    // The manual bucket leaves the stepping to the test, so the exception comes out of Step, where
    // it can be expected.
    Fibers::Fiber byHand(unprepared->ShowUntilResolved(), Fibers::FiberBucket::Manual);
    EXPECT_THROW(byHand.Step(), std::logic_error);
}

TEST_F(LevelViews, TheLivesOfferStaysAfterARefillAndTellsWhetherThereIsALife)
{
    const auto declined = OfferLives();
    Tap("Exit");
    ASSERT_TRUE(Closes());
    EXPECT_FALSE(declined->ResultedInHasLives());

    const auto accepted = OfferLives();
    Tap("Buy");
    // Time for a view that closed itself to be gone. This one has to stay and show the new lives.
    host.Run(1.0f);
    EXPECT_TRUE(Shows("5"));
    Inventory()->AddUnlimitedSeconds("Life", 3725, "Test");
    host.Run(2.5f);
    // 3725 s are 1 h 2 min 5 s. After 2.5 s there are 3722.5 s left, so the label shows 02 or 03
    // depending on rounding, and 04 if it was last refreshed a little earlier.
    EXPECT_THAT(Shown<LivesView>()->unlimitedTimeLabel->Text(), testing::AnyOf("01:02:02", "01:02:03", "01:02:04"));
    Tap("Done");
    ASSERT_TRUE(Closes());
    EXPECT_TRUE(accepted->ResultedInHasLives());
}

TEST_F(LevelViews, TheLivesOfferTellsWhoeverCannotPayWhyThereIsNoPlaying)
{
    const char* const bad = "You have no life left, and\ntoo few coins for a refill.";
    const char* const good = "You are out of lives.\nRefill to get 5 new ones.";
    // One coin short of the price of 1200.
    Hold("Coin", 1199);
    OfferLives();
    EXPECT_TRUE(Shows(bad) && !Shows(good));
    // The missing coin comes while the view is open, and the text has to change without reopening
    // it. Both texts are looked for each time, so that they can't appear together.
    Hold("Coin", 1200);
    host.Run(0.5f);
    EXPECT_TRUE(Shows(good) && !Shows(bad));
}

TEST_F(LevelViews, WhereGivingUpLeadsToAnotherViewTheLevelDoesNotFlashUpBetween)
{
    const auto expectToShrinkAway = [this](const char* button) {
        Tap(button);
        // Three frames at sixty per second: the view must still be visible, so that another can
        // follow without a gap, and yet be gone within the time Closes allows.
        host.Run(0.05f);
        EXPECT_TRUE(Shown<IView>()) << button;
        EXPECT_TRUE(Closes()) << button;
    };
    Pause();
    expectToShrinkAway("Quit");
    OfferToContinue();
    expectToShrinkAway("Exit");
}

TEST_F(LevelViews, LeaveNothingBehindWhenTheyAreEndedFromOutside)
{
    // Counts living handle targets, subscriptions and camera layers. The frame before it lets
    // objects go whose removal waits for the next step.
    const auto census = [this] {
        host.Step();
        return std::tuple(Engine::HandleTarget::LivingCount(), Engine::Subscription::LivingCount(),
            Get<KorvaneModules::CameraStacking::ICameraStack>()->Layers().size());
    };
    for (const auto& [name, open] : AllViews()) {
        open(); // Its template stays loaded, and the first sparkles make the camera that all of them share.
        host.Step();
        fiber.Terminate();
        const auto before = census();
        // Ends the view at once, while it is still appearing, and when it has settled, because
        // different things may be under way at each moment.
        for (const float seconds : {0.0f, 0.1f, 1.0f}) {
            open();
            host.Run(seconds);
            fiber.Terminate();
            EXPECT_EQ(census(), before) << name << " after " << seconds << " s";
        }
    }

    // Here two views are open, the booster offer above the failed view, and one call to Terminate
    // has to remove both. The first run serves as the measure for the second.
    const auto endDuringPurchase = [&] {
        Open(Create<LevelFailedViewController>());
        Tap("First");
        EXPECT_TRUE(Shown<RefillBoostersView>());
        fiber.Terminate();
        host.Run(1.0f);
        return census();
    };
    const auto afterFirst = endDuringPurchase(); // The source of the tap's sound stays in its pool.
    EXPECT_FALSE(Shown<IView>());
    EXPECT_EQ(endDuringPurchase(), afterFirst);
}

TEST_F(LevelViews, KeepTheirButtonsOnAnyScreenAndTheLevelOutOfReach)
{
    for (const auto& [name, open] : AllViews()) {
        open();
        // Narrow, wide and back again, with the view open throughout, so its layout has to follow
        // each change.
        for (const auto& [width, height] : {std::pair(360, 1168), std::pair(1920, 1080), std::pair(540, 1168)}) {
            Screen::SetSize(width, height);
            host.Run(0.4f);
            const SceneObject& view = Shown<IView>()->ViewObject();
            for (const auto& button : view.FindAllBelow<Engine::Button>()) {
                // Four corners per button, so one that sticks out on a single side fails too. The
                // cast throws if a button has no UiRect.
                for (const auto corner : dynamic_cast<Engine::UiRect&>(button->GetTransform()).WorldCorners()) {
                    const Engine::Vector3 pixel = view.Find<Engine::Canvas>()->camera->WorldToScreen(corner);
                    EXPECT_TRUE(Screen::SafeArea().Contains({pixel.x, pixel.y})) << name << " at " << width;
                }
            }
        }
        // The HUD's pause button lies under the view. The view itself is ended before the check,
        // so a pause view found afterwards could come only from this tap.
        host.Tap(Part("Top/Pause"));
        fiber.Terminate();
        host.Run(0.1f);
        EXPECT_FALSE(Shown<LevelPausedView>()) << name;
    }
}

TEST_F(LevelViews, ThoseThatThePlayerHasAskedForTakeTheFirstTapAtOnce)
{
    const std::tuple<const char*, std::function<void()>, const char*> views[] = {
        {"pause", [this] { Pause(); }, "Resume"},
        {"settings", [this] { Open(Create<SettingsViewController>()); }, "Close"},
        {"lives, from their counter", [this] { Open(Create<RefillLivesViewController>()); }, "Exit"},
    };
    for (const auto& [name, open, button] : views) {
        open();
        // Far sooner than the tap at 0.6 s that the coin offers ignore.
        host.Run(0.3f);
        host.Tap(*Shown<IView>()->ViewObject().FindDescendant(fmt::format("SafeArea/Board/{}", button)));
        EXPECT_TRUE(Closes()) << name;
    }
}

TEST_F(LevelViews, OneCoverStaysOverEverythingUntilItIsTakenAway)
{
    const auto transitions = Get<ILevelViewTransitions>();
    const auto cameraStack = Get<KorvaneModules::CameraStacking::ICameraStack>();
    fiber.Start(transitions->TransitionIn(LevelTransition::FadeToBlack));
    host.Run(2.0f);
    // The fiber has done its part, but the cover stays. It belongs to the transitions and not to
    // the fiber, which is free for the next view.
    const Handle<LevelTransitionView> view = Shown<LevelTransitionView>();
    EXPECT_EQ(view->fadeToBlackImage->GetColor().a, 1.0f);
    EXPECT_FALSE(view->logoPivot->IsActive());

    const auto top = cameraStack->Top();
    Pause();
    // The pause view opens beneath the cover, so the camera on top stays the same.
    EXPECT_EQ(cameraStack->Top(), top);

    fiber.Start(transitions->TransitionIn(LevelTransition::Logo));
    host.Run(0.1f);
    // The same view now shows the logo, so no second cover has been laid over the first.
    EXPECT_TRUE(view->logoPivot->IsActive());
    fiber.Start(transitions->TransitionOut(LevelTransition::Logo));
    // The logo is still fully opaque this late and gone within the next half second, so the cover
    // ends at most 1.28 s after the start.
    host.Run(0.78f);
    EXPECT_EQ(view->logoPivot->Find<Engine::Image>()->GetColor().a, 1.0f);
    EXPECT_TRUE(Closes());

    fiber.Start(transitions->TransitionOut(LevelTransition::FadeToBlack)); // without one before
    host.Run(0.1f);
    // A cover made just for fading out: after 0.1 s it is partly transparent, neither still black
    // nor already gone.
    EXPECT_THAT(
        Shown<LevelTransitionView>()->fadeToBlackImage->GetColor().a, testing::AllOf(testing::Gt(0), testing::Lt(1)));
    // Ended in the middle of the fade, the cover has to go as well, or it would stay over the
    // game.
    fiber.Terminate();
    EXPECT_TRUE(Closes());
}
