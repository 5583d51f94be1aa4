/*
 * Publishes level bundles through a local test service and checks which levels the game then
 * plays. The time limit of a level serves as its mark: 30 seconds means built in, another number
 * names the bundle it came from. Most tests publish, fetch the list and read the seconds of the
 * next level, while the log, the download counters and the service's own log tell how it came
 * about. They cover swaps during play, restarts, refused files, retries, lost caches and tracks.
 */
#include "assets/bundles/IAvailableAssetBundleHandler.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "engine/device/DeviceFacts.h"
#include "engine/net/BundleCache.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/storage/Files.h"
#include "fibers/Fiber.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/records/TimeData.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/PackageLog.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/RunCommand.h"
#include "tests/support/TestService.h"
#include "tests/support/WrittenLevels.h"

#include <gmock/gmock.h>

namespace {

namespace Framework = KorvaneModules::LevelAssetFramework;

// The seconds also become the name, so a message about a refused level can be recognised by its
// number, as with 55 below.
template <class Level = KorvaneModules::Quarlow::QuarlowLevel> Engine::Ref<Level> LevelOf(int seconds)
{
    const auto level = Engine::MakeRef<Level>();
    level->SetName(std::to_string(seconds));
    level->levelDataJSON = TinyLevel(seconds);
    return level;
}

std::string Packed(const Framework::LevelAssetDatabaseWithSources& sources)
{
    return Framework::LevelDatabaseBundle::Pack(sources, 1, Client::LevelAssetDatabase::CustomMetaDataExtractor())
        .ToBytes();
}

/// The built-in levels give 30 seconds, downloaded ones another time.
class DownloadedLevels : public testing::Test {
protected:
    using Files = Engine::Files;

    // Twenty equal levels, whose seconds double as the revision: a bundle of 77-second levels also
    // reports revision 77.
    static std::string Levels(int seconds) { return BundleOfLevels(std::vector(20, TinyLevel(seconds)), seconds); }
    void Publish(const std::string& bytes) const { service.Run({"publish", "bundle", "Main", service.File(bytes)}); }
    void Restart()
    {
        game.Quit();
        Open();
    }
    void Open()
    {
        game.Open();
        // Gives the game time to fetch the list and the download before a test looks at them.
        game.host.Run(0.5f);
    }
    auto Database() const { return game.Get<Framework::ILevelAssetDatabaseGetter>()->Get("main"); }
    auto Downloads() const { return game.Get<KorvaneModules::AssetBundles::IDownloadStatsTracker>(); }
    static int SecondsOf(const Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel>& level)
    {
        return level->GetLevelData()->GetData<KorvaneModules::Quarlow::TimeData>()->TimeInSeconds;
    }
    int NextSeconds() const
    {
        const auto next = game.Get<Client::Quarlow::INextLevelProxyGetter>()->Get();
        return SecondsOf(next->GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>());
    }
    // Counts over all lines logged so far, so a test that repeats a step has to compare with an
    // earlier count.
    size_t Logged(const std::string& part) const
    {
        return std::ranges::count_if(
            game.host.Lines(), [&](const auto& line) { return line.text.find(part) != line.text.npos; });
    }
    /// As the trigger does, but now.
    void FetchList()
    {
        const auto list = game.Get<KorvaneModules::ManualAssetBundles::IAvailableAssetBundleHandler>();
        const auto answer = Engine::MakeRef<Fibers::EnumeratorResult<Engine::AnyRef>>();
        Fibers::Fiber fiber(list->Synchronize(answer));
        game.Until([&] { return fiber.IsTerminated(); }, "the list");
        // The value is null when the answer brings nothing to pass on; otherwise the handler gets
        // it as it would from a pass.
        if (answer->value)
            list->OnNewData(answer->value);
        // The download begins only once the list has been handed over, and needs a few frames of
        // its own.
        game.host.Run(0.2f);
    }

    // Declared before the game and so destroyed after it; the game has a service for its whole
    // life unless a test stops it.
    TestService service;
    PlayedGame game;
};

} // namespace

TEST_F(DownloadedLevels, HoldFromTheMainScreenOnAlsoWithoutAServiceUntilTheyAreWithdrawn)
{
    Open();
    game.Play();
    Publish(Levels(77));
    FetchList();
    // The download is complete in mid-level, but the next level stays a built-in one until the
    // main screen is back.
    EXPECT_EQ(Downloads()->TotalDownloadsCompleted(), 1);
    EXPECT_EQ(NextSeconds(), 30) << "never in mid-level";
    game.WinLevel();
    game.WaitForView(View::Main);
    EXPECT_EQ(NextSeconds(), 77);

    service.Kill();
    Restart();
    EXPECT_EQ(NextSeconds(), 77);
    const PackageLog log;
    RunCommand("ShowRevisionNumberForMainDatabase");
    EXPECT_THAT(log.Lines("Revision number for database main: 77"), testing::SizeIs(1));

    service.Start();
    service.Run({"withdraw", "Main"});
    FetchList();
    EXPECT_EQ(NextSeconds(), 30);
    // One file request in the whole test: the restart without a service played the levels from the
    // cache, and withdrawing them needs no download.
    EXPECT_THAT(service.Log("/files/"), testing::SizeIs(1));
}

TEST_F(DownloadedLevels, WhoeverHasBeatenAllLevelsSeesTheNewOneAtOnce)
{
    // One past the last built-in level, so the game loops until the downloaded levels reach that
    // far.
    game.Open({}, PlayedGame::LevelCount + 1);
    const auto loopIcon = game.WaitFor<Client::MainFlow::MainView>()->levelLoopIcon;
    EXPECT_TRUE(loopIcon->IsActive());
    Publish(Levels(77));
    FetchList();
    EXPECT_FALSE(loopIcon->IsActive());
    EXPECT_TRUE(game.Shows(std::to_string(PlayedGame::LevelCount + 1)));
}

TEST_F(DownloadedLevels, ALevelOutlivesItsBundleAndEveryWaitingProxyFollowsTheSwap)
{
    using KorvaneModules::Quarlow::QuarlowLevel;
    Open();
    // This level is loaded before the swap and must keep its 30 seconds. The two proxies below are
    // only fetched, not loaded, so they have to answer with the new revision, time and metadata.
    const auto held = Database()->Get(0, "")->LoadAsset<QuarlowLevel>();
    const std::array waiting = {Database()->Get(1, ""), Database()->Get(2, "")};
    Publish(Levels(77));
    FetchList();
    EXPECT_EQ(SecondsOf(held), 30);
    for (const auto& proxy : waiting) {
        EXPECT_EQ(proxy->Revision(), 77);
        EXPECT_EQ(SecondsOf(proxy->LoadAsset<QuarlowLevel>()), 77);
        EXPECT_EQ(proxy->GetCustomMetaData<Client::LevelAssetDatabase::CustomClientMetaData>()->levelTimeInSeconds, 77);
    }
}

TEST_F(DownloadedLevels, ABadOneLeavesTheBuiltInLevelsAndAGoodOneIsStillTaken)
{
    const std::string good = Levels(77);
    Framework::MainLevelAssetDatabaseWithSources ofAnotherGame;
    ofAnotherGame.mainLevels = {LevelOf<Framework::BaseLevelAsset>(55)};
    std::string withNewGoal = TinyLevel(66);
    // Copied before the goal is changed, so each text ends up with one unknown name: the first
    // "Apple" is replaced in the goals, the last one among the objects.
    std::string withNewFood = withNewGoal;
    withNewGoal.replace(withNewGoal.find("Apple"), 5, "Zeppelin");
    withNewFood.replace(withNewFood.rfind("Apple"), 5, "Zeppelin");
    const std::pair<std::string, std::string> cases[] = {
        {service.File("<!DOCTYPE html><html><body>Welcome to the hotel</body></html>"), "is no bundle"},
        {service.File(good.substr(0, good.size() / 2)), "could not be downloaded"},
        {service.File(Engine::AssetBundleWriter().Add("Note.txt", "Hello").ToBytes()), "has no index"},
        {service.File(BundleOfLevels({})), "has no level"},
        {"file://" + service.File(good), "none of http or https"},
        {service.File(Levels(-1)), "are refused: 13: "},
        {service.File(Packed(ofAnotherGame)), "are refused: 55: "},
        {service.File(BundleOfLevels({withNewGoal})), "are refused: 01: goals: no element is called \"Zeppelin\""},
        {service.File(BundleOfLevels({withNewFood})), "are refused: 01: objects: no element is called \"Zeppelin\""},
    };
    Open();
    for (const auto& [file, line] : cases) {
        service.Run({"publish", "bundle", "Main", file});
        // The line must be logged once more by the fetch and again after the restart, so the
        // refusal is repeated for a bundle the game has met before.
        const size_t before = Logged(line);
        FetchList();
        EXPECT_EQ(NextSeconds(), 30) << line;
        const size_t atFirst = Logged(line);
        EXPECT_GT(atFirst, before) << line;
        Restart();
        EXPECT_EQ(NextSeconds(), 30) << line;
        EXPECT_GT(Logged(line), atFirst) << line;
    }
    // None of the refusals may stand in the way of a file that is in order.
    Publish(good);
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, AreFetchedAgainAfterAKillAnExpiryAndDamageAlthoughTheListIsUnchanged)
{
    Publish(Levels(77));
    // Only the first file request goes unanswered, so the restart below breaks off a download that
    // is still active, and the next one succeeds.
    service.Order("/files mute --times 1");
    Open();
    EXPECT_EQ(Downloads()->NumActiveDownloads(), 1);
    Restart();
    EXPECT_EQ(NextSeconds(), 77);

    // Moves the clock 29 days ahead, after which the cached bundle no longer counts and is fetched
    // a third time.
    game.host.SetUtcTicks(Engine::Clock::UtcTicks() + 29 * 86'400 * Engine::Clock::TicksPerSecond);
    Restart();
    EXPECT_EQ(NextSeconds(), 77);
    EXPECT_THAT(service.Log("/files/"), testing::SizeIs(3));

    const std::string cached = Files::List(game.host.Home() + "/bundles", "*.bundle").at(0);
    std::string bytes = Files::ReadText(cached);
    // Flips one bit inside the cached file, at the last "assetId", without changing its length.
    // The game must notice this at the next start and fetch the file for the fourth time.
    bytes[bytes.rfind("assetId")] ^= 1;
    Files::WriteText(cached, bytes);
    Restart();
    EXPECT_EQ(Logged("is damaged"), 1u);
    EXPECT_EQ(NextSeconds(), 77);
    EXPECT_THAT(service.Log("/files/"), testing::SizeIs(4));
}

TEST_F(DownloadedLevels, LeaveRoomOnTheDiskForTheSavedGame)
{
    Open();
    Publish(Levels(77));
    // Asks for 2^60 bytes to stay free, more than a disk has, so the download has to fail for want
    // of room.
    Engine::BundleCache::SetRoomToLeave(int64_t(1) << 60);
    FetchList();
    // Put back at once, before the checks, since the setting belongs to the cache as a whole and
    // not to this game.
    Engine::BundleCache::SetRoomToLeave(Engine::BundleCache::UsualRoomToLeave);
    EXPECT_EQ(Downloads()->TotalFailedDownloads(), 1);
    EXPECT_THAT(Files::List(game.host.Home() + "/bundles"), testing::IsEmpty());
    EXPECT_EQ(NextSeconds(), 30);

    // A failed file isn't tried again right away; a minute is enough after the first failure.
    game.host.Step(60.0f);
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, AFileThatCannotBeHadIsTriedMoreAndMoreRarelyAndAnotherOneAtOnce)
{
    Open();
    std::string damaged = Levels(66);
    // A change in the last byte makes the file fail each time, though it can be fetched as usual.
    damaged.back() ^= 1;
    Publish(damaged);
    std::vector<int> triedAt; // minutes
    for (int minute = 0; minute < 60; ++minute) {
        const int before = Downloads()->TotalFailedDownloads();
        FetchList();
        if (Downloads()->TotalFailedDownloads() > before)
            triedAt.push_back(minute);
        game.host.Step(60.0f);
    }
    // The wait doubles after each failure: 1, 2, 4, 8 and 16 minutes. The next try would come at
    // 31 + 32 = 63, after the loop's 60 minutes.
    EXPECT_THAT(triedAt, testing::ElementsAre(0, 1, 3, 7, 15, 31));

    // Another file doesn't inherit the wait: it is fetched now, while the damaged one wouldn't be
    // due yet.
    Publish(Levels(77));
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, TheListThatWasAskedForLastHoldsAlsoWhenAnEarlierAnswerIsReadLater)
{
    Open();
    Publish(Levels(66));
    const auto list = game.Get<KorvaneModules::ManualAssetBundles::IAvailableAssetBundleHandler>();
    const auto answer = Engine::MakeRef<Fibers::EnumeratorResult<Engine::AnyRef>>();
    const size_t questions = service.Log("/asset-bundles").size();
    // In the manual bucket the fiber moves only when the test steps it, so its answer can be held
    // back at will.
    Fibers::Fiber early(list->Synchronize(answer), Fibers::FiberBucket::Manual);
    // Steps the early fiber just until its question shows in the service's log. It then stands
    // still while a newer list is published, fetched and applied.
    game.Until([&] { return early.Step() && service.Log("/asset-bundles").size() > questions; }, "the first question");
    Publish(Levels(77));
    FetchList();
    while (early.Step())
        game.host.Step();
    // Hands over the older answer last. The levels must stay at 77, so it is the order of the
    // questions that counts, not that of the answers.
    if (answer->value)
        list->OnNewData(answer->value);
    game.host.Run(0.2f);
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, AnEntryOfTheListWithoutAnAddressIsLeftOut)
{
    // An entry with a file name but no address is skipped with a log line, and the entry for
    // "Main" beside it still works.
    service.Run({"state", "bundles", "Bare", R"({"Filename": "x"})"});
    Publish(Levels(77));
    Open();
    EXPECT_GT(Logged("no address for \"Bare\""), 0u);
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, APreGameViewThatIsOpenDuringTheSwapStillStartsItsLevel)
{
    Open();
    game.Choose(View::Main, "Play");
    game.WaitForView(View::PreGame);
    Publish(Levels(77));
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
    ASSERT_TRUE(PlayedGame::Find(View::PreGame));

    game.WaitUntilPlayable();
    // The view was opened before the swap and starts the level it was opened with, 30 seconds
    // long, although the next level already counts as a 77-second one. The new levels come with
    // the following play.
    EXPECT_EQ(game.TimeLeft(), 30.0f);
    game.WinLevel();
    game.Play();
    EXPECT_EQ(game.TimeLeft(), 77.0f);
}

TEST_F(DownloadedLevels, AMuteHostFailsAfterHalfAMinuteAndIsAskedAgainInTheSameRun)
{
    Open();
    Publish(Levels(77));
    service.Order("/files mute --times 1");
    FetchList();
    // The limit lies between the two checks: after 28 seconds the download is still active, and 3
    // more bring it past 30 and count it as failed.
    game.host.Step(28.0f);
    EXPECT_EQ(Downloads()->NumActiveDownloads(), 1);
    game.host.Step(3.0f);
    EXPECT_EQ(Downloads()->TotalFailedDownloads(), 1);

    game.host.Step(60.0f);
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
}

TEST_F(DownloadedLevels, ANewVersionOfTheGameForgetsTheListButNotTheDownload)
{
    Publish(Levels(77));
    Open();
    game.Quit();
    Engine::DeviceFacts updated = Engine::DeviceFacts::Current();
    // A higher version code makes the next start count as a new version of the game.
    ++updated.versionCode;
    Engine::DeviceFacts::Set(updated);

    // The list can't be fetched either, so the 30 seconds below show that the stored one was
    // dropped with the old version.
    service.Order("/game/v1/asset-bundles status 500");
    Open();
    EXPECT_EQ(NextSeconds(), 30);
    service.Order("/game/v1/asset-bundles normal");
    FetchList();
    EXPECT_EQ(NextSeconds(), 77);
    // Getting the list back is enough: the file itself was still in the cache and isn't requested
    // again.
    EXPECT_THAT(service.Log("/files/"), testing::SizeIs(1));
}

TEST_F(DownloadedLevels, ATrackWithoutANameReplacesMainLevelsAndOthersOnlyForThoseWhoAsk)
{
    Framework::MainLevelAssetDatabaseWithSources sources;
    sources.mainLevels = {LevelOf(40), LevelOf(41)};
    // Doubles are deliberate. Index 1 occurs twice in the nameless track and the first entry
    // holds, giving 50. Track "b" occurs twice, and its second part isn't looked at, so index 1 of
    // "b" gives main level 41 and neither 61 nor the nameless track's 50.
    sources.tracks = {{"", {{1, LevelOf(50)}, {1, LevelOf(51)}}}, {"b", {{0, LevelOf(60)}}}, {"b", {{1, LevelOf(61)}}}};
    Publish(Packed(sources));
    Open();
    for (const auto& [index, track, seconds] : {std::tuple{0, "", 40}, {1, "", 50}, {0, "b", 60}, {1, "b", 41}}) {
        EXPECT_EQ(SecondsOf(Database()->Get(index, track)->LoadAsset<KorvaneModules::Quarlow::QuarlowLevel>()), seconds)
            << index << track;
    }

    // What waits follows a swap within its track, also from behind the last main level.
    sources.tracks[1] = {"b", {{5, LevelOf(65)}}};
    Publish(Packed(sources));
    FetchList();
    // Index 5 lies beyond the two main levels and exists only in track "b". The proxy is taken
    // while that level has 65 seconds and loaded after the swap, so it must give 75.
    const auto waiting = Database()->Get(5, "b");
    sources.tracks[1] = {"b", {{5, LevelOf(75)}}};
    Publish(Packed(sources));
    FetchList();
    EXPECT_EQ(SecondsOf(waiting->LoadAsset<KorvaneModules::Quarlow::QuarlowLevel>()), 75);
}

TEST_F(DownloadedLevels, ADatabaseIsCachedByARoutineWhileLoadingAtOnceIsBlocked)
{
    struct Extra final : Framework::ILevelAssetDatabaseInfo {
        std::string DatabaseId() const override { return "extra"; }
        bool HasEmbeddedBundle() const override { return true; }
        std::string GetDashboardName() const override { return "Extra"; }
        std::string GetEmbeddedBundleFileName() const override { return "main.assetbundle"; }
    };
    service.Run({"publish", "bundle", "Automation_Tests", service.File(Levels(77))});
    Open();
    const auto registry = game.Get<Framework::ILevelAssetDatabaseInfoRegistry>();
    registry->Register(Engine::MakeRef<Extra>());
    registry->Register(Engine::MakeRef<Framework::AutomationTestsLevelDatabaseInfo>());
    const auto loader = game.Get<Framework::ILevelAssetDatabaseBundleLoader>();
    loader->BlockSynchronousLoading();
    // While loading at once is blocked, asking for a bundle that isn't cached throws, but asking
    // whether there is one just answers no.
    EXPECT_THROW(loader->GetBundle("extra"), std::logic_error);
    EXPECT_FALSE(loader->HasBundle("automation_tests"));
    loader->UnblockSynchronousLoading();

    game.Play(); // So that the news of the download waits.
    FetchList();
    for (const auto& [id, revision] : {std::pair{"extra", 0}, {"automation_tests", 77}}) {
        ASSERT_FALSE(loader->HasBundleInCache(id));
        // Blocked again on purpose: the routine has to fill the cache without any loading at once.
        // The block is lifted before the bundle is read, and the revision tells the source, 0 for
        // the built-in file and 77 for the download.
        loader->BlockSynchronousLoading();
        Fibers::Fiber fiber(loader->CacheBundleAsync(id));
        game.Until([&] { return fiber.IsTerminated(); }, id);
        loader->UnblockSynchronousLoading();
        ASSERT_TRUE(loader->HasBundleInCache(id));
        EXPECT_EQ(loader->GetBundle(id)->Revision(), revision);
    }
}
