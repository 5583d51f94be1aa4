/*
 * Checks which level a player gets next: the one the progress points to, a forced one or, once the
 * levels have run out, one from the end-of-content loop. The fixture ships six small levels and
 * joins progression, loop and level events around them. Get picks a level, and Win plays a whole
 * session through the shared events, upon which the loop strikes the level from its stored list.
 * Tests therefore set the progress, the configuration and that list first, and then look at what
 * Get and Win return.
 */
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/LevelAssetDatabasesSystem.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/progression/LevelProgression.h"
#include "level/session/LevelContextExtractor.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/LevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "tests/support/InventoryFixture.h"
#include "tests/support/StandInAnalytics.h"
#include "tests/support/WrittenLevels.h"

#include <algorithm>
#include <fmt/format.h>

using namespace Client::Quarlow;
using Client::EOC::EndOfContentLoopConfig;
using Client::EOC::EndOfContentLoopPersistence;
using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::LevelSessionRunner::LevelSessionData;

namespace {

constexpr int LevelCount = 6;

// Stands for both the sync and the bundle handler of a player who is offline: it has no bundles to
// give, and nothing here raises its event.
struct NoDownloads final : KorvaneModules::LevelAssetFramework::ILevelAssetDatabasesSync,
                           KorvaneModules::ManualAssetBundles::IManualAssetBundlesHandler {
    using Result = Fibers::EnumeratorResult<KorvaneModules::ManualAssetBundles::ManualAssetBundleResult>;

    Engine::Event<>& Sync() override { return sync; }
    void ReceivedAssetBundle() override { }
    Ref<KorvaneModules::ManualAssetBundles::IManualAssetBundle> GetAssetBundle(const std::string&) override
    {
        return {};
    }
    Ref<KorvaneModules::AssetBundles::AssetBundleInfo> GetCachedAssetBundleInfo(const std::string&) const override
    {
        return {};
    }
    void RegisterForAutomaticDownload(const std::string&, Callback) override { }
    void CheckForDownloads() override { }
    Fibers::Routine GetAssetBundleAsync(std::string, Ref<Result>) override { co_return; }

    Engine::Event<> sync;
};

/// A player's way through six levels, the last of them a hard bonus level.
class NextLevel : public InventoryFixture {
protected:
    NextLevel()
    {
        configuration->Change<EndOfContentLoopConfig>();
        getter = next.nextLevelProxyGetter;
    }

    // Static because it runs as the initializer of databases, when the members declared after it
    // don't exist yet. The last level alone gets the marks for bonus and hard, and the time record
    // is left without a value, so that its default applies.
    static Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter> MakeLevels()
    {
        std::vector<std::string> levels;
        for (int i = 1; i <= LevelCount; ++i)
            levels.push_back(fmt::format(
                R"({{"sd":{{"goals":{{"_type_":"goals","g":[{{"id":"Apple","ga":3}}]}},"meta":{{"_type_":"meta"{}}},)"
                R"("los":{{"_type_":"los","objs":[{{"id":"Apple"}},{{"id":"Pear"}},{{"id":"Apple"}}]}},)"
                R"("time":{{"_type_":"time"}},"map":{{"_type_":"map","w":5,"h":5}}}},"s":-1}})",
                i == LevelCount ? R"(,"t":1,"d":1)" : ""));
        ShipLevels(levels);
        const auto offline = MakeRef<NoDownloads>();
        // The system is a temporary, and its getter is what the fixture keeps of it.
        return KorvaneModules::LevelAssetFramework::LevelAssetDatabasesSystem(offline, nullptr, nullptr, offline)
            .databaseGetter;
    }

    // The progression takes a number counted from 1, so Progress(4) leads to index 4. From
    // Progress(LevelCount) on, no ordinary level is left and the loop chooses.
    void Progress(int mainLevelIndex) const { progression->Get()->SetNextLevelToPlay(mainLevelIndex + 1); }
    // Gives a reference into the stored settings, so what a test writes here is what the loop
    // reads next.
    std::vector<int>& LoopedLevels() const
    {
        return settings->GetSettings<EndOfContentLoopPersistence>()->LevelIndexes;
    }
    Ref<LevelInfo> Win() const { return Win(getter->Get()); }
    Ref<LevelInfo> Win(const Ref<QuarlowLevelProxy>& level) const
    {
        const auto session =
            MakeRef<LevelSessionData>("session", Client::LevelContextExtractor().ExtractContext(level), level);
        // The status is set before the final result goes out, so that the listeners find a won
        // session. The LevelInfo returned below is not made here: it has been attached to the
        // session by then.
        events->InvokeSessionStarted(session);
        session->SetCompletedStatus(true);
        events->InvokeFinalResult(session);
        return session->GetCustomData<LevelInfo>();
    }

    // The order of these members matters: the loop takes databases, progression and events, and
    // next takes the loop.
    Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter> databases = MakeLevels();
    Ref<KorvaneModules::LevelAbstractions::LevelSessionEvents> events =
        MakeRef<KorvaneModules::LevelAbstractions::LevelSessionEvents>();
    Ref<KorvaneModules::Quarlow::LevelProgressionGetter> progression =
        MakeRef<KorvaneModules::Quarlow::LevelProgressionGetter>(settings);
    Client::EOC::EndOfContentLoopSystemComposer loop{databases, configuration, progression, settings, events};
    NextLevelProxySystem next{progression, loop.endOfContentLoop, databases};
    LevelEventsSystem levelEvents{events, Engine::MakeRef<KorvaneModules::Analytics::StandInAnalytics>()};
    Ref<INextLevelProxyGetter> getter;
};

} // namespace

TEST_F(NextLevel, FollowsTheProgressUnlessAnotherOneIsForced)
{
    Progress(4);
    EXPECT_EQ(getter->Get()->Index(), 4);
    EXPECT_EQ(getter->Get()->HumanNumber(), 5);
    EXPECT_EQ(getter->Get()->FlowContext(), "normal");

    // Indexes outside the database are clamped: 25 becomes 5 and -3 becomes 0. Reading a forced
    // level doesn't use it up, as it holds until it is cleared.
    for (const auto& [asked, given] : {std::pair{2, 2}, {25, LevelCount - 1}, {-3, 0}}) {
        getter->ForceNextLevel(asked, "completionist");
        EXPECT_EQ(getter->Get()->Index(), given) << asked;
        EXPECT_EQ(getter->Get()->FlowContext(), "completionist");
    }
    EXPECT_TRUE(getter->HasForcedLevel());
    getter->ClearForcedLevels();
    EXPECT_FALSE(getter->HasForcedLevel());
    EXPECT_EQ(getter->Get()->Index(), 4);
}

TEST_F(NextLevel, AWishToRetryHoldsForTheNextSessionOnlyAndBringsTheLevelThatWasLost)
{
    MainRetryLevels retry;
    EXPECT_FALSE(retry.BeginSession());
    const Ref<QuarlowLevelProxy> lost = getter->Get();
    retry.SetToRetry(lost);
    EXPECT_TRUE(retry.ShouldRetry());
    // Beginning a session uses up the wish and marks the session as a retry. The next one begins
    // without a wish, which takes the mark away.
    EXPECT_EQ(retry.BeginSession(), lost);
    EXPECT_TRUE(retry.IsRetryAttempt());
    EXPECT_FALSE(retry.ShouldRetry());
    EXPECT_FALSE(retry.BeginSession());
    EXPECT_FALSE(retry.IsRetryAttempt());
}

TEST_F(NextLevel, KnowsWhatKindOfLevelItIs)
{
    const auto contextOf = [this](int index) {
        getter->ForceNextLevel(index, "");
        return Client::LevelContextExtractor().ExtractContext(getter->Get()).FullContextKey();
    };
    EXPECT_EQ(contextOf(0), "any.normal.normal");
    EXPECT_EQ(contextOf(LevelCount - 1), "any.bonus.hard");

    const auto known = databases->Get("main")
                           ->Get(LevelCount - 1, "")
                           ->GetCustomMetaData<Client::LevelAssetDatabase::CustomClientMetaData>();
    EXPECT_EQ(known->levelTheme, "Grass");
    // The shipped level names no time, so 120 is the default. Below, the second Apple among the
    // objects adds no second id.
    EXPECT_EQ(known->levelTimeInSeconds, 120);
    EXPECT_EQ(known->goals.at(0).amount, 3);
    EXPECT_EQ(known->elementIdsInLevel, (std::vector<std::string>{"Apple", "Pear"}));
    EXPECT_THROW(databases->Get("main")->Get(LevelCount, ""), std::out_of_range);
    EXPECT_THROW(databases->Get("other"), std::invalid_argument);
}

TEST_F(NextLevel, IndexesOutsideTheDatabaseAreDroppedFromTheLoop)
{
    Progress(LevelCount + 30);
    // Valid indexes are 0 to 5, so 98, -3 and 6 are dropped. Index 2 is then played as number 3
    // and taken off by the win, which leaves 1.
    LoopedLevels() = {98, -3, 2, LevelCount, 1};
    EXPECT_EQ(Win()->HumanLevelNumber, 3);
    EXPECT_EQ(LoopedLevels(), std::vector{1});

    LoopedLevels() = {98};
    getter->Get();
    EXPECT_EQ(LoopedLevels().size(), LevelCount) << "With none left a new round begins";
}

TEST_F(NextLevel, ABanFromTheLoopHoldsAtOnceUnlessItLeavesNothing)
{
    Progress(LevelCount);
    LoopedLevels() = {3, 1};
    EXPECT_EQ(getter->Get()->Index(), 3);
    // The black list holds numbers counted from 1, so 4 bans index 3, and the next Get already
    // strikes it from the stored list.
    configuration->Change<EndOfContentLoopConfig>().LevelBlackList = {4};
    EXPECT_EQ(getter->Get()->Index(), 1);
    EXPECT_EQ(LoopedLevels(), std::vector{1});
    configuration->Change<EndOfContentLoopConfig>().LevelBlackList = {1, 2, 3, 4, 5, 6};
    EXPECT_EQ(getter->Get()->Index(), 1);
}

TEST_F(NextLevel, TheRewardsOfTheLoopAreNeverReached)
{
    configuration->Change<EndOfContentLoopConfig>().LoopRewards = {{0, "Coin"}};
    Progress(LevelCount);
    Win();
    std::string item;
    EXPECT_FALSE(loop.endOfContentLoop->TryToCompleteReward(item));
    EXPECT_FALSE(loop.endOfContentLoop->GetProgressTowardsNextReward().IsComplete);
}

TEST_F(NextLevel, AWonReplayTakesNothingOffTheLoop)
{
    Progress(LevelCount - 1);
    EXPECT_FALSE(Win()->IsLooping);
    Progress(LevelCount);
    LoopedLevels() = {3, 1};
    getter->ForceNextLevel(0, "completionist");
    const Ref<LevelInfo> replay = Win();
    EXPECT_FALSE(replay->IsLooping);
    EXPECT_EQ(replay->LevelFilename, "01");
    EXPECT_EQ(LoopedLevels(), (std::vector{3, 1}));

    getter->ClearForcedLevels();
    EXPECT_TRUE(Win()->IsLooping);
    EXPECT_EQ(LoopedLevels(), std::vector{1});
}

TEST_F(NextLevel, AWinOfTheLoopTakesOffTheLevelThatWasPlayedWhateverHasComeInMeanwhile)
{
    Progress(LevelCount);
    LoopedLevels() = {3, 1};
    const Ref<QuarlowLevelProxy> level = getter->Get();
    // The list changes between the choice and the win. The win has to remove 3 wherever it stands,
    // not the entry at the front.
    LoopedLevels() = {0, 3, 5};
    const Ref<LevelInfo> won = Win(level);
    EXPECT_EQ(won->HumanLevelNumber, 4);
    EXPECT_TRUE(won->IsLooping);
    EXPECT_EQ(LoopedLevels(), (std::vector{0, 5}));
    // The loop handed this proxy out, so its win counts as looping even with the progress back
    // among the ordinary levels.
    Progress(2);
    EXPECT_TRUE(Win(level)->IsLooping);
}

TEST_F(NextLevel, TheLoopGoesThroughAllLevelsThatTheConfigurationLeaves)
{
    // The first case leaves out one level at the start, one at the end and number 3, which is
    // index 2, so 1, 3 and 4 remain. Negative counts leave out nothing.
    const struct {
        EndOfContentLoopConfig config;
        std::vector<int> levels;
    } cases[] = {
        {{1, 1, {3}, {}}, {1, 3, 4}}, {{-5, -5, {}, {}}, {0, 1, 2, 3, 4, 5}},
        {{4, 4, {}, {}}, {0, 1, 2, 3, 4, 5}}, // It leaves none, but the game goes on.
    };
    Progress(LevelCount);
    for (const auto& [config, levels] : cases) {
        configuration->Change<EndOfContentLoopConfig>() = config;
        std::vector<int> played;
        for (size_t i = 0; i < levels.size(); ++i) {
            // Get takes nothing off the list, so the Win below, which calls it again, plays the
            // same level.
            played.push_back(getter->Get()->Index());
            Win();
        }
        EXPECT_TRUE(LoopedLevels().empty());
        std::sort(played.begin(), played.end());
        EXPECT_EQ(played, levels);
    }
}

TEST_F(NextLevel, TheLevelThatWasPlayedLastBeginsANewRoundOnlyWhereItIsTheOnlyOne)
{
    const auto playedAfterTheLastLevel = [this](int levelsLeftOut) {
        configuration->Change<EndOfContentLoopConfig>().IgnoreInitialLevelsCount = levelsLeftOut;
        // Clearing the list removes what an earlier call left over. Index 5 is then won as the
        // last ordinary level, so it is the one that may not open the first round.
        LoopedLevels().clear();
        Progress(LevelCount - 1);
        Win();
        Progress(LevelCount);
        std::vector<int> played;
        for (int i = 0; i < 6; ++i) {
            played.push_back(getter->Get()->Index());
            Win();
        }
        return played;
    };
    // Indexes 4 and 5 are left. As 5 was played last, 4 begins and 5 ends the round, so the next
    // round begins with 4 again. One run alone could come out right by luck.
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(playedAfterTheLastLevel(LevelCount - 2), (std::vector{4, 5, 4, 5, 4, 5}));
    EXPECT_EQ(playedAfterTheLastLevel(LevelCount - 1), (std::vector{5, 5, 5, 5, 5, 5}));
}
