/*
 * Feeds frames of chosen length to the live profiler, its samples, the detector of long frames and
 * the overlay, and checks what they report or draw. The fixture connects a profiler to analytics
 * of its own and reads the events back through LoggedEvents. The last tests instead start a game
 * with the switches set, so that the static hooks and the download tracker reach the profiler of
 * the game. Time between a pause and its resume stays out of a sample.
 */
#include "analytics/profiling/FPSOverlay.h"
#include "analytics/profiling/LiveProfilerHooks.h"
#include "analytics/profiling/internal/ANRDetector.h"
#include "analytics/profiling/internal/LiveProfiler.h"
#include "boot/AnalyticsTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TextureImage.h"
#include "runtime/device/SystemInfo.h"
#include "tests/analytics/AnalyticsFixture.h"
#include "tests/support/BootedGame.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PackageLog.h"
#include "tests/support/StandInAnalytics.h"

using namespace KorvaneModules::LiveProfiling;
using Engine::MakeRef;
using Engine::Ref;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// The order of the members matters: the profiler is built from those above it, and events
// subscribes to the analytics that the profiler reports to.
struct Profiling : testing::Test {
    struct Tuning final : ProfilerConfigGetter {
        Ref<Config::LiveProfilerConfig> Get() const override { return config; }

        const Ref<Config::LiveProfilerConfig> config = MakeRef<Config::LiveProfilerConfig>(true, 1);
    };

    Engine::TestHost host;
    AnalyticsFixture::LifeCycle lifeCycle;
    KorvaneModules::SystemInfoHelperModule::SystemInfo systemInfo;
    const Ref<Tuning> tuning = MakeRef<Tuning>();
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics =
        MakeRef<KorvaneModules::Analytics::StandInAnalytics>();
    LiveProfiler profiler{{analytics}, lifeCycle, MakeRef<LiveProfilerEnabler>(tuning, -7), systemInfo, nullptr};
    LoggedEvents events{*analytics};
};

TEST_F(Profiling, ASampleCountsItsFramesButNotThoseOfAPause)
{
    profiler.BeginSample("Load", "", "Level", "one");
    // These frames last about 18.2, 18.5, 33.3, 50, 90.9 and 100 ms; with the two of 125 ms below
    // they make 560 ms. The limits themselves count: 55 FPS is in the group above 55, and 30, 20
    // and 10 FPS are in the groups below 30, 20 and 10.
    for (const float fps : {55.0f, 54.0f, 30.0f, 20.0f, 11.0f, 10.0f})
        host.Step(1.0f / fps);
    profiler.TrackUserInteraction();
    host.Step(0.125f);
    host.Step(0.125f);
    profiler.PauseSample("Load", "one");
    // This frame falls into the pause, so neither the duration nor the longest frame includes its
    // 300 ms.
    host.Step(0.3f);
    profiler.EndSample("Load", "one");

    // The mean is 9 frames / 0.56 s = 16. Two slow frames follow the interaction, but they make
    // one spike.
    for (const auto& [name, value] : {std::pair("SampleTrigger", "Load"), {"SampleDurationMS", "560"},
             {"SampleDurationFrames", "9"}, {"SampleFrameCountAbove55FPS", "1"}, {"SampleFrameCountBelow30FPS", "6"},
             {"SampleFrameCountBelow20FPS", "5"}, {"SampleFrameCountBelow10FPS", "3"}, {"SampleLongestFrameMS", "125"},
             {"UserInteractionSpikeCount", "1"}, {"MeanFPS", "16"}})
        EXPECT_EQ(events.Value(0, name), value) << name;
    EXPECT_NE(events.Value(0, "MaxManagedMemoryUsageKB"), "0");
}

TEST_F(Profiling, ASampleAddsUpTheStretchesBetweenItsPauses)
{
    const auto stopwatch = MakeRef<StopwatchWrapper>();
    host.Step(0.125f);
    // With a start of 0 the sample includes the 125 ms for which the stopwatch has already run:
    // 125 + 250 = 375, without the second of the pause.
    LiveProfilerSample sample("Load", "", "", 0, stopwatch);
    sample.Pause();
    host.Step(1.0f);
    sample.Resume();
    host.Step(0.25f);
    sample.End();
    EXPECT_NEAR(static_cast<double>(sample.DurationMS), 375.0, 2.0);
}

TEST_F(Profiling, MisuseIsLoggedAndReportsNoSample)
{
    const PackageLog log;
    profiler.BeginSample("Load", "", "", "");
    profiler.BeginSample("Load", "", "", "");
    profiler.ResumeSample("Load", "");
    lifeCycle.foreground.Raise();
    profiler.EndSample("Load", "");
    // The second begin is the one mistake here that also becomes an event; none of the calls leads
    // to a liveProfilerSample.
    EXPECT_THAT(events.Lines(), ElementsAre(HasSubstr("LiveProfiler.BeginSampleCalledTwiceForSameID")));
    EXPECT_THAT(log.Lines(" Load"),
        testing::IsSupersetOf({HasSubstr("Overlapping"), HasSubstr("not paused"), HasSubstr("mismatch")}));
}

TEST_F(Profiling, ADeviceOutsideTheSampleReportsOnlyManualTimings)
{
    // A change of the tuning counts even after the profiler was built. The fixture's -7 is not a
    // multiple of 2 and falls outside.
    tuning->config->EnabledForEveryNthDevice = 2;
    profiler.BeginSample("Load", "", "", "");
    host.Step();
    profiler.EndSample("Load", "");
    profiler.RecordSampleWithManualTiming("Instant", "", "", 0);
    ASSERT_THAT(events.Names(), ElementsAre("liveProfilerSample"));
    // A timing of 0 ms gives no usable mean; the field then holds the smallest int32.
    EXPECT_EQ(events.Value(0, "MeanFPS"), "-2147483648");
}

TEST_F(Profiling, AFrameOfMoreThanFiveSecondsIsReportedUnlessTheGameWasAway)
{
    const ANRDetector detector(tuning, analytics, lifeCycle);
    lifeCycle.BootWasCompleted();
    host.Step(4.9f);
    // Coming back to the foreground excuses the next frame only: the 100 s go unreported, the 6 s
    // after them do not.
    lifeCycle.foreground.Raise();
    host.Step(100.0f);
    host.Step(6.0f);
    EXPECT_THAT(events.Lines(), ElementsAre(testing::AllOf(HasSubstr("ANR Detected"), HasSubstr("Frame Time 6 > 5"))));
}

TEST_F(Profiling, TheOverlayShowsASlowFrameAsARedBar)
{
    FPSOverlay& overlay = FPSOverlay::Instance();
    overlay.Toggle();
    overlay.SetInfoText("Hello");
    host.Run(0.5f);
    host.Step(0.3f);
    host.Run(0.2f);
    const auto graph = overlay.GetSceneObject().FindBelow<Engine::TextureImage>()->texture;
    int redBars = 0;
    // Reads one row across the graph. The comparison adds 1 for a column that is pure red in that
    // row, so one slow frame must give exactly 1.
    for (int column = 0; column < graph->Width(); ++column)
        redBars += graph->GetPixel(column, 15) == Engine::Color{1.0f, 0.0f, 0.0f, 1.0f};
    EXPECT_EQ(redBars, 1);
    EXPECT_TRUE(BootedGame::Shows("Hello"));
}

TEST(OverlayCounter, WritesItsAverageInItsFormat)
{
    // A 0 in the format writes a digit even if it is zero, a # only a significant one: 0.5 becomes
    // 0.500, 0.46 rounds to .5 without a leading zero, and 0.0 under ### leaves nothing.
    const struct {
        const char* format;
        double sample;
        const char* title;
    } cases[] = {{"0.000", 0.5, "A 0.500"}, {"#.#", 120.04, "A 120"}, {"#.#", 0.46, "A .5"}, {"###", 1200.4, "A 1200"},
        {"###", 0.0, "A "}, {"", 1.25, "A 1.25"}};
    for (const auto& [format, sample, title] : cases) {
        PerformanceCounter counter("A", 0.0, 0.0, format);
        counter.AddSample(sample);
        EXPECT_EQ(counter.Title(), title) << format;
    }
}

TEST(ProfilingSwitch, ProfilerAndOverlaySeeTheDownloadsOfTheGame)
{
    BootedGame game;
    AnalyticsTools::SetSwitches({.profiles = true, .showsOverlay = true});
    game.Start();
    // The start has read the switches by now; they are static and would otherwise reach the next
    // test.
    AnalyticsTools::SetSwitches({});
    game.FinishBoot();
    const LoggedEvents events(*game.Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    const auto tracker = game.Get<KorvaneModules::AssetBundles::IDownloadStatsTracker>();

    LiveProfilerHooks::BeginSample("Downloads");
    for (int count = 0; count < 3; ++count)
        tracker->DownloadStarted();
    game.host.Run(1.0f);
    EXPECT_TRUE(BootedGame::Shows("Active Downloads 3"));
    // The 4096 bytes are reported as 4 KB. Only one of the three downloads is still open when the
    // sample ends, yet the reported maximum stays 3.
    tracker->DownloadCompleted(4096);
    tracker->DownloadFailed();
    LiveProfilerHooks::EndSample("Downloads");

    for (const auto& [name, value] : {std::pair("MaxActiveBundleDownloads", "3"), {"AssetBundleDownloadsStarted", "3"},
             {"AssetBundleDownloadsCompleted", "1"}, {"AssetBundleDownloadsFailed", "1"},
             {"AssetBundleKbDownloaded", "4"}})
        EXPECT_EQ(events.Value(events.all.size() - 1, name), value) << name;
}

TEST(ProfilingSwitch, ReportsTheDeviceOnceAndTheContentLoader)
{
    BootedGame game;
    AnalyticsTools::SetSwitches({.profiles = true});
    game.Start();
    AnalyticsTools::SetSwitches({});
    // Subscribed between start and boot, so that the device event and the sample of the content
    // loader, which come while the boot finishes, are heard.
    const LoggedEvents events(*game.Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    game.FinishBoot();
    EXPECT_THAT(events.Names(), testing::Contains("deviceCapabilities").Times(1));
    EXPECT_THAT(events.Lines(), testing::Contains(HasSubstr(R"(SampleID="SystemContentLoader")")));
}

} // namespace
