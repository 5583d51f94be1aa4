/*
 * Tests what time does to an inventory: lives that come back by themselves and passes that run
 * out, both while the game runs and while it is away. The host's clock is moved by hand, so the
 * expectations are exact to the second. Each start builds a new economy over the same
 * configuration, and what the player owned has to come back from what was stored before the kill.
 */
#include "engine/core/Clock.h"
#include "tests/support/InventoryFixture.h"
#include "tests/support/LoggedEvents.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <limits>

using namespace KorvaneModules::InventoryItems;
using Engine::Clock;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int32_t Most = std::numeric_limits<int32_t>::max();
constexpr int64_t Day = 24 * 3600;
constexpr int64_t Year = 365 * Day;

/// Five lives, one back every half hour.
class TimedItems : public testing::Test {
protected:
    TimedItems()
    {
        Configure(5, {"Life", 1800, 1, true});
        Start();
        Inventory().Add("Life", 5, "Test");
    }

    void Configure(int32_t limit, const ItemToRegenerate& rule)
    {
        configuration->Change<InventoryItemsConfig>() = {{{"Life", limit}}, {rule}};
    }
    void Start()
    {
        economy.emplace(configuration);
        // Listens before the boot is reported as completed, so that a pass that ended during an
        // absence is heard too.
        passEnded = Inventory().UnlimitedItemTimerExpired().Subscribe(
            [this](const std::string& item) { endedPasses.push_back(item); });
        economy->timers.lifeCycle->BootWasCompleted();
    }
    /// One frame, before which exactly so much has passed.
    void Wait(int64_t seconds)
    {
        host.LetTimePass(static_cast<double>(seconds));
        host.Step(0.0f);
    }
    /// Killed once all is written; the next start has looked at its timers when the time is over.
    void StayAwayFor(int64_t seconds)
    {
        const int64_t back = Clock::UtcTicks() + seconds * Clock::TicksPerSecond;
        host.Step(0.0f);
        host.SetPaused(true);
        economy.reset();
        host.KillAndRestart();
        // The clock starts one second early and `Wait(1)` brings it to `back`: for an absence of
        // 1799 s the start sees 1798. Negative seconds set the clock back.
        host.SetUtcTicks(back - Clock::TicksPerSecond);
        Start();
        Wait(1);
    }

    IInventory& Inventory() const { return *economy->inventory; }
    int32_t Lives() const { return Inventory().GetAmount("Life"); }
    /// 0 without a timer.
    int32_t NextLifeIn() const { return Inventory().GetSecondsLeftUntilItemRegenerate("Life"); }

    Engine::TestHost host;
    Engine::Ref<TestConfiguration> configuration = Engine::MakeRef<TestConfiguration>();
    std::optional<Economy> economy;
    std::vector<std::string> endedPasses;
    Engine::Subscription passEnded;
};

} // namespace

TEST_F(TimedItems, LivesComeBackOneByOneWithoutAnEventUntilTheLimit)
{
    EXPECT_FALSE(Inventory().IsItemRegenerating("Life"));
    Inventory().Consume("Life", 1, "Test");
    Wait(1000);
    // Leaves 3 lives. The first timer has 1800 - 1000 = 800 s to go, so the fourth life comes then
    // and the fifth a full period later.
    Inventory().Consume("Life", 1, "Test");
    EXPECT_EQ(NextLifeIn(), 800) << "the second loss doesn't start the timer again";

    const LoggedEvents events(*economy->analytics);
    Wait(799);
    EXPECT_EQ(Lives(), 3);
    Wait(1);
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(NextLifeIn(), 1800);
    Wait(1800);
    EXPECT_EQ(Lives(), 5);
    EXPECT_FALSE(Inventory().IsItemRegenerating("Life"));
    EXPECT_THAT(events.all, IsEmpty());
}

TEST_F(TimedItems, AGiftUpToTheLimitEndsTheTimer)
{
    Inventory().Consume("Life", 2, "Test");
    Inventory().Add("Life", 1, "Test");
    EXPECT_TRUE(Inventory().IsItemRegenerating("Life"));
    Inventory().Add("Life", 1, "Test");
    EXPECT_FALSE(Inventory().IsItemRegenerating("Life"));
}

TEST_F(TimedItems, ADownloadThatMovesTheLimitStartsAndEndsTheTimerAtOnce)
{
    for (const auto& [limit, next] : {std::pair{8, 1800}, {5, 0}}) {
        Configure(limit, {"Life", 1800, 1, true});
        configuration->ConfigurationUpdated().Raise();
        EXPECT_EQ(NextLifeIn(), next) << limit;
    }
}

TEST_F(TimedItems, AShorterPeriodAlsoHoldsForWhoWaitsAlreadyAndTakesNothingOffAPass)
{
    const ItemToRegenerate slip = {"Life", 1800 * 1000, 1, true};
    Inventory().AddUnlimitedSeconds("Magnet", 7200, "Test");
    Configure(5, slip);
    Inventory().Consume("Life", 4, "Test");
    Wait(600);
    // 600 s of the far too long period have passed. The new 1800 leaves 1200, and the later 3600
    // must not lengthen that wait again.
    for (const int32_t period : {1800, 3600}) {
        Configure(5, {"Life", period, 1, true});
        configuration->ConfigurationUpdated().Raise();
        EXPECT_EQ(NextLifeIn(), 1200) << period;
    }

    Inventory().Add("Life", 4, "Test");
    Configure(5, slip);
    Inventory().Consume("Life", 4, "Test");
    Configure(5, {"Life", 1800, 1, true}); // A new release has the right one.
    StayAwayFor(3600 + 300);
    // 3900 s are two periods of 1800 and 300 s more: 1 + 2 = 3 lives, and 1800 - 300 = 1500 s to
    // the next.
    EXPECT_EQ(Lives(), 3);
    EXPECT_EQ(NextLifeIn(), 1500);
    EXPECT_EQ(Inventory().UnlimitedSecondsLeft("Magnet"), 7200 - 600 - 3900);
}

TEST_F(TimedItems, OfTwoRulesForAnItemTheFirstCounts)
{
    configuration->Change<InventoryItemsConfig>().ItemsToRegenerate = {{"Life", 1800, 1, true}, {"Life", 60, 1, true}};
    Inventory().Consume("Life", 1, "Test");
    configuration->ConfigurationUpdated().Raise();
    EXPECT_EQ(NextLifeIn(), 1800);
}

// 5800 s are three periods and 400 s: three lives come, and the next takes 1400 s if the rhythm is
// kept, or else a full 1800. A period of 0 or less lets the running timer pay once but starts no
// other. A step of 0 or less gives nothing while the timer goes on: after 2000 s, 3600 - 2000 =
// 1600 are left.
TEST_F(TimedItems, AnAbsenceCountsInWholePeriodsAndStepsAreHeldToTheRoom)
{
    // One life is left and a timer of 1800 s runs when the player leaves; the rule is what holds at the return.
    const struct {
        int32_t limit;
        int32_t period;
        int32_t step;
        bool keepsRhythm;
        // Negative for a clock that was set back: the wait is then a full period again, of which
        // the last second of the absence leaves 1799. At the other end, 500 years of one-second
        // steps of 2^30 come to more than a signed 64-bit number holds, and the result must still
        // be `Most`.
        int64_t away;
        int32_t lives;
        int32_t next;
    } cases[] = {
        {5, 1800, 1, true, 1799, 1, 1},
        {5, 1800, 1, true, 5800, 4, 1400},
        {5, 1800, 1, false, 5800, 4, 1800},
        {5, 1800, 1, true, Year, 5, 0},
        {5, 1800, 3, true, 3600, 5, 0},
        {5, 0, 1, true, Day, 2, 0},
        {5, -1, 1, true, Day, 2, 0},
        {5, 1800, 0, true, 2000, 1, 1600},
        {5, 1800, -3, true, 2000, 1, 1600},
        {5, 1800, Most, true, Year, 5, 0},
        {Most, 1, 1 << 30, true, 500 * Year, Most, 0},
        {-1, 1800, 1, true, Day, 1, 0},
        {0, 1800, 1, true, Day, 1, 0},
        {2, 1800, 1, true, Day, 2, 0},
        {5, 1800, 1, true, -Day, 1, 1799},
    };
    for (const auto& [limit, period, step, keepsRhythm, away, lives, next] : cases) {
        SCOPED_TRACE(fmt::format("limit {}, {} every {} s, away for {} s", limit, step, period, away));
        Configure(5, {"Life", 1800, 1, true});
        // Gifts pass the limit, so this ends a timer left from the case before. The loss down to
        // one life then starts a fresh one under the usual rule, before the rule of the case is
        // put in.
        Inventory().Add("Life", 5, "Test");
        Inventory().Consume("Life", Lives() - 1, "Test");
        Configure(limit, {"Life", period, step, keepsRhythm});
        StayAwayFor(away);
        EXPECT_EQ(Lives(), lives);
        EXPECT_EQ(NextLifeIn(), next);
        EXPECT_EQ(Inventory().IsItemRegenerating("Life"), next > 0);
    }
}

TEST_F(TimedItems, AClockThatIsSetToAndFroFillsThemOnlyOnce)
{
    // The first day away fills the lives to 5. The clock then goes back, so the later rounds only
    // reach a time that has been paid for already, and the lives taken in between stay gone.
    for (const int32_t lives : {5, 0, 0}) {
        Inventory().Consume("Life", Lives(), "Test");
        StayAwayFor(Day);
        EXPECT_EQ(Lives(), lives);
        StayAwayFor(-Day);
        EXPECT_EQ(Lives(), lives);
    }
}

TEST_F(TimedItems, NothingComesBackWithoutARuleNorAsAPassOrAFreeToken)
{
    Inventory().Consume("Life", 1, "Test");
    // Without a rule for lives even the timer that already runs pays nothing, unlike with a period
    // of 0.
    configuration->Change<InventoryItemsConfig>().ItemsToRegenerate = {
        {"Life_Unlimited", 10, 1, true}, {"Life_FreeToken", 10, 1, true}};
    StayAwayFor(Day);
    Wait(60);
    EXPECT_EQ(Lives(), 4);
    for (const char* item : {"Life", "Life_Unlimited", "Life_FreeToken"})
        EXPECT_FALSE(Inventory().IsItemRegenerating(item)) << item;
}

TEST_F(TimedItems, ATimerThatAnEarlierExpiryReplacedGivesNothing)
{
    Inventory().AddUnlimitedSeconds("Life", 1800, "Test");
    Inventory().Consume("Life", 1, "Test");
    // Both timers are due in the same frame. The callback fills 4 lives to 5, which ends the due
    // life timer, then takes 2 and so starts a new one; if the old timer still paid, 4 lives would
    // be left instead of 3.
    const Engine::Subscription fillsAndTakes = Inventory().UnlimitedItemTimerExpired().Subscribe([this](const auto&) {
        Inventory().Add("Life", 1, "Test");
        Inventory().Consume("Life", 2, "Test");
    });
    Wait(1800);
    EXPECT_EQ(Lives(), 3);
    EXPECT_EQ(NextLifeIn(), 1800);
}

TEST_F(TimedItems, AnExtendedPassSurvivesAKillAndItsEndIsAnnouncedOnce)
{
    Inventory().AddUnlimitedSeconds("Life", 100, "Test");
    Inventory().AddUnlimitedSeconds("Life", 300, "Test");
    StayAwayFor(399);
    EXPECT_EQ(Inventory().UnlimitedSecondsLeft("Life"), 1);
    EXPECT_THAT(endedPasses, IsEmpty());
    Wait(1);
    Wait(5);
    EXPECT_FALSE(Inventory().IsItemCurrentlyUnlimited("Life"));
    EXPECT_THAT(endedPasses, ElementsAre("Life"));

    Inventory().AddUnlimitedSeconds("Magnet", 100, "Test");
    StayAwayFor(Day);
    StayAwayFor(Day);
    EXPECT_THAT(endedPasses, ElementsAre("Life", "Magnet"));
}

TEST_F(TimedItems, APassIsHeldToTheLargestNumberOfSeconds)
{
    Inventory().AddUnlimitedSeconds("Life", Most, "Test");
    // The sum would overflow 32 bits; it stays at `Most`, so the time runs down from there.
    Inventory().AddUnlimitedSeconds("Life", Most, "Test");
    Wait(10);
    EXPECT_EQ(Inventory().UnlimitedSecondsLeft("Life"), Most - 10);
}
