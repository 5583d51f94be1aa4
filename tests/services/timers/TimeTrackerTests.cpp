/*
 * Follows timers through simulated runs of the game in which the clock is turned, time passes and
 * the game is quit or killed. The fixture builds the game anew for each run while the host carries
 * the preferences over. Expectations look at the announced expiries, the seconds left and the
 * stored text. Starting the game and completing its boot are separate steps, because expiries are
 * announced after the boot.
 */
#include "engine/testing/TestHost.h"
#include "engine/text/DateTime.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "tests/support/TimersFixture.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::TimeTracking;
using Engine::Clock;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int64_t Noon = 1767268800; // where the host's clock starts
constexpr const char* OldStore = "PersistedTimeStampManager";

class Timers : public testing::Test {
protected:
    // Replaces a game that is still there and listens to the new tracker. The list of announced
    // names isn't cleared, so it shows an expiry that is repeated in a later run.
    void Start()
    {
        game.emplace();
        listening = Tracker().TimerExpired().Subscribe(
            [this](const Ref<ITimer>& timer) { announced.push_back(timer->GetIdentifier()); });
    }
    void Boot()
    {
        Start();
        game->lifeCycle->BootWasCompleted();
    }
    /// A second later, when the preferences are on the disk.
    void KillFor(int64_t seconds)
    {
        // This run counts for the timers too: each kill adds 1.1 seconds to the time given.
        host.Run(1.1f);
        game.reset();
        host.KillAndRestart();
        host.LetTimePass(static_cast<double>(seconds));
    }
    // Lets no time pass, unlike a kill, so a test can count its seconds exactly.
    void Quit()
    {
        game.reset();
        host.QuitAndRestart();
    }
    // Moves the clock relative to its present time. This is a turn of the clock and not time that
    // passes, which is what LetTimePass is for.
    void MoveClock(int64_t seconds) { host.SetUtcTicks(Clock::UtcTicks() + seconds * Clock::TicksPerSecond); }
    ITimeTracker& Tracker() { return *game->tracker; }
    // Names the same entry at each call, so tests can plant a text before a start and read what
    // the tracker has saved.
    static KorvanePrefs::PlayerPrefsSignedString Store() { return {"Timing", "Timers"}; }

    // Members are destroyed from the last to the first: the subscription goes before the game it
    // listens to, and the game before the host.
    Engine::TestHost host;
    std::optional<TimersFixture> game;
    std::vector<std::string> announced;
    Subscription listening;
};

} // namespace

TEST_F(Timers, OneThatRanOutWhileTheGameWasClosedIsAnnouncedOnceSoonAfterTheBoot)
{
    Boot();
    Tracker().AddTimer("Life", 30);
    Tracker().AddTimer("Later", 300);
    KillFor(40);

    Start();
    host.Run(2.0f);
    EXPECT_THAT(announced, IsEmpty());
    // 1.1 seconds before the kill, 40 while closed and 2 in this run make 43.1. Of the 300 seconds
    // of "Later", 257 are left by the same count.
    EXPECT_EQ(Tracker().GetTimer("Life")->GetTimePassedInSeconds(), 43);
    EXPECT_EQ(Tracker().GetTimer("Life")->GetTimeLeftInSeconds(), 0);
    EXPECT_EQ(Tracker().GetTimer("Later")->GetTimeLeftInSeconds(), 257);
    game->lifeCycle->BootWasCompleted();
    host.Run(1.05f);
    EXPECT_THAT(announced, ElementsAre("Life"));

    KillFor(1);
    Boot();
    host.Run(3.0f);
    // The list still holds the name from the run before, so a second announcement would show up as
    // a second entry.
    EXPECT_THAT(announced, ElementsAre("Life"));
    EXPECT_FALSE(Tracker().HasTimer("Life"));
    EXPECT_TRUE(Tracker().HasTimer("Later"));
}

TEST_F(Timers, AClockThatWasSetBackDoesNotHoldUpNewOnes)
{
    Boot();
    host.Run(2.0f);
    // Turned before the timer is added. If the new timer were measured against the time before the
    // turn, it would be an hour late instead of ending between 4 and 5.1 seconds.
    MoveClock(-3600);
    Tracker().AddTimer("Short", 5);
    host.Run(4.0f);
    EXPECT_THAT(announced, IsEmpty());
    host.Run(1.1f);
    EXPECT_THAT(announced, ElementsAre("Short"));
}

TEST_F(Timers, ACountdownGoesOnThoughTheClockIsSetBackWhileThePlayerWatches)
{
    Boot();
    Tracker().AddTimer("Life", 30);
    MoveClock(-3600);
    host.Run(10.0f);
    // The bare difference of the clock times would leave 3620 seconds here: the 30 and the hour,
    // less the 10 that were played.
    EXPECT_NEAR(Tracker().GetTimer("Life")->GetTimeLeftInSeconds(), 20, 1);
}

TEST_F(Timers, KeepTheTimeThatIsLeftWhenTheClockIsTurned)
{
    constexpr int64_t Days = 5 * 24 * 3600;
    struct Turn {
        // Added to the clock. Zero leaves it alone, for a look after which just the thousand
        // seconds have passed.
        int64_t seconds;
        // The game is quit before the turn and booted after it, so it can't see the clock jump.
        bool isGameClosed;
        /// Seconds that have passed for the player since the turn before.
        int64_t counted;
    };
    // A thousand seconds pass before each look. Without an uptime the machine has been started anew meanwhile.
    const struct {
        const char* story;
        bool hasUptime;
        // Take "behind for a run, right at the next". The clock seems to have run backwards over
        // the first absence, so nothing is counted and 1,000,000 are left. A thousand seconds of
        // play leave 999,000. Once the clock is right, the thousand missed before are made up
        // along with the new ones, which leaves 997,000.
        std::vector<Turn> turns;
    } cases[] = {
        {"behind and right again while playing", false, {{-Days, false, 1000}, {Days, false, 1000}}},
        {"ahead and right again while playing", false, {{Days, false, 1000}, {-Days, false, 1000}}},
        {"behind for a run, right at the next", false, {{-Days, true, 0}, {0, false, 1000}, {Days, true, 2000}}},
        {"behind at the start, set right while playing", false,
            {{-Days, true, 0}, {Days, false, 1000}, {0, true, 1000}}},
        {"ahead while playing, right at the next run", false, {{Days, false, 1000}, {-Days, true, 1000}}},
        {"behind for good", false, {{-Days, true, 0}, {0, true, 1000}, {0, true, 1000}}},
        {"ahead for a run, which looks like an absence", false,
            {{5000, true, 6000}, {-5000, true, 0}, {0, true, 1000}, {0, true, 1000}, {0, true, 1000}}},
        {"the same again gives nothing more", false, {{5000, true, 6000}, {-5000, true, 0}, {5000, true, 2000}}},
        {"far ahead for a run, and corrected by a little later: each absence counts", false,
            {{Days, true, Days + 1000}, {-Days, false, 1000}, {-2, false, 1000}, {0, true, 1000}, {0, true, 1000}}},
        {"right again by a little less", false, {{-Days, true, 0}, {Days - 3000, true, 0}}},
        {"on a machine that has run on", true,
            {{-Days, true, 1000}, {Days, true, 1000}, {Days, true, 1000}, {-Days, true, 1000}}},
    };
    for (const auto& [story, hasUptime, turns] : cases) {
        SCOPED_TRACE(story);
        Quit();
        // Forgets what earlier cases taught the game about the clock, which would otherwise decide
        // how the first turn of this one is taken. The timer needs no such care, as adding "Life"
        // replaces the one before.
        KorvanePrefs::PlayerPrefsSignedString("Timing", "PlayersClock").Delete();
        if (hasUptime)
            host.StartMachine();
        Boot();
        Tracker().AddTimer("Life", 1'000'000);
        // Runs along with the turns and is compared after each of them, so a wrong step can't be
        // evened out by a later one.
        int64_t left = 1'000'000;
        for (const auto& [seconds, isGameClosed, counted] : turns) {
            if (isGameClosed)
                Quit();
            MoveClock(seconds);
            host.LetTimePass(1000.0);
            if (isGameClosed)
                Boot();
            // Gives the game a frame to take in the new time before the timer is asked.
            host.Step();
            left -= counted;
            EXPECT_NEAR(Tracker().GetTimer("Life")->GetTimeLeftInSeconds(), left, 1);
        }
    }
}

TEST_F(Timers, AKillAndAClockThatIsSetBackGiveAMinuteAtMost)
{
    Boot();
    Tracker().AddTimer("Life", 1000);
    host.Run(100.0f);
    KillFor(0);
    MoveClock(-3600);
    Boot();
    // About 101 seconds have been played before the kill. At least 40 and at most 100 of them have
    // to survive it, though the clock now stands an hour back.
    EXPECT_THAT(Tracker().GetTimer("Life")->GetTimeLeftInSeconds(), testing::AllOf(testing::Ge(900), testing::Le(960)));
}

TEST_F(Timers, AStoredStartInTheFutureIsPulledBackWhenNobodyKnowsTheTimeBefore)
{
    // The timer seems to start an hour from now, and no earlier run has left a time to compare
    // with. Taken as it stands, its 30 seconds would last for 3630.
    Store().Save(fmt::format(R"({{"timers":[{{"id":"Life","ts":{},"du":30}}]}})", Noon + 3600));
    Start();
    EXPECT_EQ(Tracker().GetTimer("Life")->GetTimeStarted(), Noon);
}

TEST_F(Timers, AHandlerThatStartsItsTimerAgainLeavesExactlyOne)
{
    Boot();
    // Both calls come while the expiry is still being announced: one puts a new timer under the
    // expired name, the other removes the expired timer itself.
    const Subscription restarting = Tracker().TimerExpired().Subscribe([this](const Ref<ITimer>& timer) {
        if (timer->GetIdentifier() == "Again")
            Tracker().AddTimer("Again", 60);
        else if (timer->GetIdentifier() == "Removed")
            Tracker().RemoveTimer(timer);
    });
    // The second "Plain" replaces the first and goes to the end, which is why it is announced once
    // and last.
    for (const char* name : {"Plain", "Again", "Removed", "Plain"})
        Tracker().AddTimer(name, 1);
    host.Run(1.5f);

    EXPECT_THAT(announced, ElementsAre("Again", "Removed", "Plain"));
    // The new timer starts at the second in which the old one ran out. Clearing away the expired
    // one mustn't take it along because of the same name.
    EXPECT_EQ(Store().Load(), fmt::format(R"({{"timers":[{{"id":"Again","ts":{},"du":60}}]}})", Noon + 1));
}

TEST_F(Timers, AreRemovedByIdentityNotByName)
{
    Start();
    Tracker().AddTimer("Life", 10);
    const Ref<ITimer> replaced = Tracker().GetTimer("Life");
    Tracker().AddTimer("Life", 20);
    // This timer has already been replaced, so removing it must leave the new one with 20 seconds
    // alone. Null is accepted and changes nothing.
    Tracker().RemoveTimer(replaced);
    Tracker().RemoveTimer(nullptr);
    EXPECT_EQ(Tracker().GetTimer("Life")->GetDuration(), 20);

    Tracker().RemoveTimer(Tracker().GetTimer("Life"));
    EXPECT_EQ(Store().Load(), R"({"timers":[]})");
}

TEST_F(Timers, StillCountAfter2038)
{
    host.SetUtcTicks(Engine::DateTime(2040, 1, 1).Ticks());
    Boot();
    Tracker().AddTimer("Life", 30);
    // The value is above 2147483647, the most that a signed 32-bit number holds, so the time has
    // to be kept in 64 bits all the way.
    EXPECT_THAT(Store().Load(), testing::HasSubstr(R"("ts":2208988800,)"));
    KillFor(9);
    Boot();
    EXPECT_EQ(Tracker().GetTimer("Life")->GetTimeLeftInSeconds(), 20);
}

TEST_F(Timers, OldOnesAreTakenOverButAnUnreadableTimeIsSkippedAndLogged)
{
    // This entry also exists in the old store, with another duration. The one in the new store
    // wins, so 7 is expected and not 9999.
    Store().Save(fmt::format(R"({{"timers":[{{"id":"Both","ts":{},"du":7}}]}})", Noon));
    KorvanePlayerPrefs::SetSignedString(OldStore, R"({"timeStamps":{
        "Broken":{"ts":"yesterday","du":5},
        "Both":{"ts":"2026-01-01 11:00:00","du":9999},
        "Old":{"ts":"2026-01-01 11.59.00","du":100,"do":false,"sp":1.5}}})");
    Start();

    EXPECT_FALSE(Tracker().HasTimer("Broken"));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1);
    EXPECT_EQ(Tracker().GetTimer("Both")->GetDuration(), 7);
    // Started a minute before noon, so 60 of its 100 seconds are gone. The time is read although
    // dots stand in place of the colons.
    EXPECT_EQ(Tracker().GetTimer("Old")->GetTimeLeftInSeconds(), 40);
    EXPECT_THAT(Store().Load(), testing::HasSubstr("Old"));
    // The old store is emptied, so the next start finds nothing to take over again.
    EXPECT_EQ(KorvanePlayerPrefs::GetSignedString(OldStore), R"({"timeStamps":{}})");
}

TEST_F(Timers, UnreadableStoresLeaveTheListEmpty)
{
    // The first isn't complete JSON, the second has numbers in place of the collections, and the
    // third has a list with a null entry. Each goes into both stores, and each start has to save
    // an empty list.
    for (const char* text : {"[", R"({"timeStamps":7,"timers":7})", R"({"timers":[null]})"}) {
        Store().Save(text);
        KorvanePlayerPrefs::SetSignedString(OldStore, text);
        Start();
        EXPECT_EQ(Store().Load(), R"({"timers":[]})") << text;
    }
}
