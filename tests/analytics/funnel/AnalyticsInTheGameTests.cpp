/*
 * Plays levels in a running game and checks which analytics events come out, as heard inside the
 * game and as received by a test service. A LoggedEvents hears what is logged after its creation,
 * so the tests create it at the point where their expectations begin, and fetch the analytics anew
 * after a restart. Restarts, a kill and restored settings show what is carried from one run to the
 * next.
 */
#include "analytics/events/KorvaneAnalytics.h"
#include "analytics/funnel/FirstTimeExperiencePersistableState.h"
#include "boot/AnalyticsTools.h"
#include "economy/inventory/IInventory.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>
#include <regex>

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct AnalyticsInTheGame : PlayedGame, testing::Test {
    /// That parameter of all events of that name.
    static std::vector<std::string> Values(
        const LoggedEvents& events, std::string_view eventName, std::string_view parameter)
    {
        // The value() call below throws for an event of that name without the parameter, so a
        // missing parameter fails the test instead of being skipped.
        std::vector<std::string> values;
        for (size_t place = 0; place < events.all.size(); ++place) {
            if (events.all[place].Name == eventName)
                values.push_back(events.Value(place, parameter).value());
        }
        return values;
    }

    static std::vector<std::string> LevelEvents(const LoggedEvents& events)
    {
        std::vector<std::string> names = events.Names();
        std::erase_if(names, [](const std::string& name) { return !name.starts_with("level"); });
        return names;
    }
};

TEST_F(AnalyticsInTheGame, ANewPlayersFirstLevelsReachCollectorFunnelAndAttribution)
{
    // Made before Start(), so that it gets the very first request of the run, which
    // collected.at(0) checks.
    const TestService service;
    Start();
    {
        // The block ends this subscription before the restart further down.
        const LoggedEvents events(*Get<IAnalytics>());
        for (int level = 1; level <= 3; ++level) {
            WaitForLevel();
            host.Run(3.5f); // Level 1 first shows its goals.
            WinLevel();
        }
        WaitFor<Client::MainFlow::MainView>();
        host.Run(3.0f);
        Tap("Play");
        WaitForLevel();
        host.Run(2.0f);

        std::vector<std::string> steps;
        for (int step = 1; step <= 19; ++step)
            steps.push_back(std::to_string(step));
        // Steps 1 to 19 each come exactly once; their order is left open.
        EXPECT_THAT(Values(events, "ftue", "StepId"), testing::UnorderedElementsAreArray(steps));
        EXPECT_THAT(Values(events, "ftue", "StepDescription"), testing::Contains("Goal Collected: Apple"));
        EXPECT_THAT(Values(events, "requiredParamMissing", "MissingParamName"), testing::IsEmpty());
    }

    const std::vector<std::string> collected = service.Log("/collect/");
    EXPECT_THAT(collected.at(0), testing::ContainsRegex("gameStartedUnregisteredDevice .* under UNKNOWN"));
    EXPECT_THAT(collected, testing::Each(testing::EndsWith("-> 0")));
    EXPECT_THAT(service.Log(" levelCompleted "),
        ElementsAre(HasSubstr("LevelNumber=1"), HasSubstr("LevelNumber=2"), HasSubstr("LevelNumber=3")));
    std::set<std::string> announced;
    // Group 1 is the name and group 2 the number. An id must be new when globalStateIdHash
    // announces it and known when another event refers to it. If 12 is announced, insert reports
    // true; a later PlayerGlobalState=12 finds it in the set, reports false, and so agrees with
    // the other name.
    const std::regex hash(R"((globalStateIdHash|GlobalState)=(-?\d+))");
    for (const std::string& line : collected) {
        for (std::sregex_iterator match(line.begin(), line.end(), hash), end; match != end; ++match)
            EXPECT_EQ(announced.insert((*match)[2]).second, (*match)[1] == "globalStateIdHash") << line;
    }
    EXPECT_THAT(service.Log("/attribution/"),
        ElementsAre(HasSubstr("/start"), HasSubstr("value=1"), HasSubstr("value=2"), HasSubstr("value=3"),
            HasSubstr("/level_completed_3 "), HasSubstr("/level_completed_24h_3 ")));

    QuitAndStartAgain();
    const LoggedEvents events(*Get<IAnalytics>());
    Tap("Play");
    WaitForLevel();
    EXPECT_THAT(events.Names(), testing::Not(testing::Contains("ftue")));
}

TEST_F(AnalyticsInTheGame, AFunnelStepComesOnceThoughThePlayerQuitsInTheMiddleOfTheSecondLevel)
{
    StartAtLevel(2);
    // The first run gives step 9 and the second 11, though both collect the same kind of tree: a
    // step that was sent once does not come again after the restart.
    for (const char* const step : {"9", "11"}) {
        FinishBoot();
        auto& level = WaitForLevel();
        const LoggedEvents events(*Get<IAnalytics>());
        for (const auto& tree : level.World().Elements().IterateElements()) {
            if (tree && tree->Id() == "AppleTree")
                level.World().CollectElement(*tree);
        }
        host.Step();
        EXPECT_THAT(Values(events, "ftue", "StepId"), ElementsAre(step));
        QuitAndStartAgain();
    }
}

TEST_F(AnalyticsInTheGame, TheSwitchTurnsCountingOnAndTheTuningStagingFromTheNextStart)
{
    const TestService service;
    AnalyticsTools::SetSwitches({.countsEvents = true});
    Start();
    FinishBoot();
    host.Run(5.0f);
    // The changed tuning has no effect on the running session, only from the restart below on.
    Configure(R"({"AnalyticsConfig":{"SendToStagingModulo":1}})");
    EXPECT_THAT(service.Log("/staging"), testing::IsEmpty());
    QuitAndStartAgain();
    AnalyticsTools::SetSwitches({});
    host.Run(5.0f);

    size_t counted = 0;
    // 7 is the length of " count=", so stoul begins at the first digit and stops after the last: "
    // count=12 " adds 12.
    for (const std::string& line : service.Log(" count="))
        counted += std::stoul(line.substr(line.find(" count=") + 7));
    EXPECT_THAT(service.Log("/staging/collect"), testing::Contains(HasSubstr(" gameEnded ")));
    // The counts add up to the collected events, less those sent while the device was still under
    // UNKNOWN.
    EXPECT_EQ(counted, service.Log("/collect").size() - service.Log("under UNKNOWN").size());
}

TEST_F(AnalyticsInTheGame, ARunThatIsKilledRightAfterItsStartIsTheSessionThatEndsNext)
{
    Start();
    // Read before the kill, because Instance() belongs to the new run afterwards.
    const int64_t killed = KorvaneAnalytics::KorvaneAnalytics::Instance()->GetCurrentSessionId();
    KillAndStartAgain();
    EXPECT_EQ(KorvaneAnalytics::KorvaneAnalytics::Instance()->GetPreviousSessionId(), killed);
}

TEST_F(AnalyticsInTheGame, ALevelThatIsQuitCountsAsAbandoned)
{
    Open();
    const LoggedEvents events(*Get<IAnalytics>());
    Play();
    QuitLevel();
    EXPECT_THAT(LevelEvents(events), ElementsAre("levelStarted", "levelAbandoned"));
}

TEST_F(AnalyticsInTheGame, ALostLevelTellsTheGoalsThatWereLeft)
{
    Open();
    const LoggedEvents events(*Get<IAnalytics>());
    Play();
    LoseLevel();
    EXPECT_THAT(LevelEvents(events), ElementsAre("levelStarted", "levelFailed"));
    EXPECT_THAT(Values(events, "levelFailed", "GoalsLeft"), ElementsAre("Apple:3"));
    EXPECT_THAT(Values(events, "levelFailed", "LevelSecondsPlayed"), ElementsAre("30"));
}

TEST_F(AnalyticsInTheGame, ALevelWonAfterTwoContinuesTellsOfBoth)
{
    Open();
    Inventory()->Add("Coin", 9000, "Test");
    const LoggedEvents events(*Get<IAnalytics>());
    Play();
    for (int count = 0; count < 2; ++count) {
        // Running out of time brings up the continue offer. Waiting until the level is playable
        // again keeps the second round from clearing the time too early.
        Level().Time().Clear();
        Choose(View::Continue, "Buy");
        WaitUntilPlayable();
    }
    WinLevel();
    EXPECT_THAT(LevelEvents(events), ElementsAre("levelStarted", "levelContinued", "levelContinued", "levelCompleted"));
}

TEST_F(AnalyticsInTheGame, AfterARestoreTheProgressionIsTheRestoredLevel)
{
    Open();
    std::string lastBucket;
    // The string is declared first, so it outlives the subscription that writes to it. Each bucket
    // overwrites the one before, which leaves the newest.
    const auto hearing = Get<IAnalytics>()->EventLogged().Subscribe([&lastBucket](const LoggedEvents::Event& event) {
        if (event.Name == "PlayerGlobalState")
            lastBucket = event.ToString();
    });
    ASSERT_TRUE(
        Get<Korvane::IUserSettings>()->Restore(R"({"publicSettings":{},"privateSettings":{"qllp":{"mli":41}}})"));
    // The new coin gives cause for another bucket after the restore. The restored mli of 41
    // appears in it as 42.
    Inventory()->Add("Coin", 1, "Test");
    EXPECT_THAT(lastBucket, HasSubstr("UserProgression=42"));
}

TEST(Funnel, AMergeKeepsTheStepsOfAllDevices)
{
    using State = Client::FirstTimeUserExperience::FirstTimeExperiencePersistableState;
    State here;
    State newest;
    const auto last = Engine::MakeRef<State>();
    here.SeenSteps = {1, 4};
    newest.SeenSteps = {1, 2, 3};
    last->SeenSteps = {3, 7};
    // Own steps keep their places and unknown ones are appended: {1, 4} takes 2 and 3 from newest,
    // then 7 from last, whose 3 is already there.
    here.MergeFromOther(newest, last);
    EXPECT_THAT(here.SeenSteps, ElementsAre(1, 4, 2, 3, 7));
}

} // namespace
