/*
 * Tests what a press on a booster button does: BoosterRunner checks whether the booster can run,
 * pays from the inventory or opens an offer, and then starts it. The view factory is replaced by
 * one that hands out a single fake offer, whose answer the test sets. Until it is set the runner's
 * routine hangs in the offer, and after it one host step carries the press to its end.
 */
#include "tests/level/boosters/BoosterFixture.h"

#include "engine/core/Guard.h"
#include "level/boosters/BoosterRunner.h"
#include "level/world/LevelTime.h"
#include "meta/levelflow/RefillBoosterViewController.h"

using namespace Client::Quarlow;
using namespace Engine;
using Client::ViewControllers::RefillBoosterResult;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Stays open until the test answers.
struct Offer final : Client::ViewControllers::RefillBoosterViewController {
    // Id and source of the latest request; empty means that no offer was made.
    std::vector<std::string> asked;
    RefillBoosterResult answer = RefillBoosterResult::WaitingPlayerInput;

    void SetBoosterToPurchase(const std::string& boosterId, std::string source) override
    {
        asked = {boosterId, source};
    }
    RefillBoosterResult Result() const override { return answer; }
    Fibers::Routine ShowUntilResolved() override
    {
        // Looks at the answer once a frame, so a test has to step the host after setting it.
        while (answer == RefillBoosterResult::WaitingPlayerInput)
            co_yield Fibers::NextFrame;
    }
};

struct Offers final : KorvaneModules::ViewControllers::IViewControllerFactory {
    Ref<Offer> offer = MakeRef<Offer>();

    // Ignores the requested type, so each view the runner asks for is this offer.
    Ref<KorvaneModules::ViewControllers::IViewController> Create(TypeId) override { return offer; }
};

struct BoosterButton : BoosterFixture {
    BoosterButton() { StartLevel(); }

    // A fiber runs at once up to its first wait, so a press that needs no offer is settled on
    // return.
    void Press(const char* id) { press.Start(runner.TryRunBooster(id, services)); }
    /// Whether the size booster is at work.
    bool IsRunning() { return Growth().HasTemporarySizeAddition(); }

    static constexpr const char* Size = "TimedSizeIncrease";
    Ref<Offers> offers = MakeRef<Offers>();
    Offer& offer = *offers->offer;
    BoosterRunner runner{boosters, offers, inventory};
    Fibers::Fiber press;
};

} // namespace

TEST_F(BoosterButton, ASecondPressWhileTheBoosterRunsCostsNothing)
{
    Hold("TimeFreeze", 2);
    Press("TimeFreeze");
    host.Run(5.0f);
    Press("TimeFreeze");
    EXPECT_EQ(inventory->GetAmount("TimeFreeze"), 1);
    EXPECT_EQ(TimeLeft(), 90.0f);

    // Even with an empty stock no offer comes, so the running booster is noticed before the stock
    // matters.
    Hold("TimeFreeze", 0);
    Press("TimeFreeze");
    EXPECT_THAT(offer.asked, IsEmpty());
}

TEST_F(BoosterButton, WhereItWouldDoNothingItIsNeitherOfferedNorPaidForNorStarted)
{
    Put("Bomb", 2.0f, 0.0f); // neither pulled nor a goal
    Growth().InstantGrowth(100);
    dynamic_cast<KorvaneModules::Quarlow::LevelTime&>(services->Time()).SetHasUnlimitedTime(true);
    int started = 0;
    const Subscription counting = boosters->BoosterStarted().Subscribe([&started](auto&) { ++started; });
    for (const char* id : {"TimeFreeze", "Magnet", Size, "GoalCompass"}) {
        // With none in stock a wrong offer would show, with one a wrong payment.
        for (const int stock : {0, 1}) {
            Hold(id, stock);
            Press(id);
            EXPECT_THAT(offer.asked, IsEmpty()) << id;
            EXPECT_EQ(inventory->GetAmount(id), stock) << id;
        }
    }
    EXPECT_EQ(started, 0);

    Put("Apple", 20.0f, 0.0f); // The player may go there.
    // The last round of the loop left one of each in stock, which pays for these presses.
    for (const char* id : {"Magnet", "GoalCompass"})
        Press(id);
    EXPECT_EQ(started, 2);
}

TEST_F(BoosterButton, APassGoesBeforeAFreeTokenAndThatBeforeWhatWasBought)
{
    Hold("TimeIncrease", 1);
    inventory->AddFreeTokens("TimeIncrease", 1, "Test");
    inventory->AddUnlimitedSeconds("TimeIncrease", 5, "Test");
    Press("TimeIncrease");
    EXPECT_TRUE(inventory->HasFreeToken("TimeIncrease"));

    // The pass runs out with the frames, not with the level's clock, which stands meanwhile.
    isPaused = true;
    host.Run(6.0f);
    Press("TimeIncrease");
    EXPECT_FALSE(inventory->HasFreeToken("TimeIncrease"));
    EXPECT_EQ(inventory->GetAmount("TimeIncrease"), 1);

    Press("TimeIncrease");
    EXPECT_EQ(inventory->GetAmount("TimeIncrease"), 0);
    // Three uses of 30 seconds on top of 90.
    EXPECT_EQ(TimeLeft(), 180.0f);
}

TEST_F(BoosterButton, AFreeTokenOrAPassAloneBringsNoOffer)
{
    inventory->AddFreeTokens(Size, 1, "Test");
    inventory->AddUnlimitedSeconds("TimeFreeze", 5, "Test");
    Press(Size);
    Press("TimeFreeze");
    EXPECT_TRUE(IsRunning());
    EXPECT_TRUE(services->Time().IsPaused());
    EXPECT_THAT(offer.asked, IsEmpty());
}

TEST_F(BoosterButton, WithoutAnyTheClockStandsForTheOfferAndOneOfThoseBoughtIsUsed)
{
    Press(Size);
    host.Run(3.0f);
    EXPECT_THAT(offer.asked, ElementsAre(Size, "LevelPlaying"));
    EXPECT_EQ(TimeLeft(), 90.0f);
    EXPECT_FALSE(IsRunning());

    Hold(Size, 3);
    offer.answer = RefillBoosterResult::Refilled;
    host.Step();
    EXPECT_TRUE(IsRunning());
    EXPECT_EQ(inventory->GetAmount(Size), 2);
    EXPECT_FALSE(services->Time().IsPaused());
}

TEST_F(BoosterButton, APassThatComesWithTheOfferPaysForTheUse)
{
    Press(Size);
    Hold(Size, 3); // A pack from the shop has both.
    // Payment is chosen after the offer has closed, so the new pass is used and the stock of 3
    // stays.
    inventory->AddUnlimitedSeconds(Size, 60, "Test");
    offer.answer = RefillBoosterResult::Refilled;
    host.Step();
    EXPECT_TRUE(IsRunning());
    EXPECT_EQ(inventory->GetAmount(Size), 3);
}

TEST_F(BoosterButton, ADeclinedOfferRunsNothingAndLeavesAFreezeAlone)
{
    services->Hole().UpdateMovement({0.0f, -1.0f});
    Run("TimeFreeze");
    Press(Size);
    offer.answer = RefillBoosterResult::Exit;
    host.Run(1.0f);
    EXPECT_FALSE(IsRunning());
    // The offer's own pause is gone by now; this one is the freeze's, which ends after ten of the
    // 10.2 seconds run here.
    EXPECT_TRUE(services->Time().IsPaused());
    host.Run(9.2f);
    EXPECT_FALSE(services->Time().IsPaused());
}

TEST_F(BoosterButton, TheClockIsReleasedOnEveryWayOutOfTheOffer)
{
    Press(Size);
    ASSERT_TRUE(services->Time().IsPaused());
    // Ending the fiber in the middle of the offer has to release the clock as well, so one of the
    // 90 seconds passes.
    press.Terminate(); // killed meanwhile
    host.Run(1.0f);
    EXPECT_NEAR(TimeLeft(), 89.0f, 0.05f);

    offers->offer = nullptr; // a view that fails
    host.ExpectException("");
    Guard::Run([this] { Press(Size); });
    EXPECT_FALSE(services->Time().IsPaused());
}
