/*
 * Checks that the static profiler hooks forward to a profiler while one is set and do nothing
 * before and after. The same calls run three times against expectations that allow each forwarded
 * call once.
 */
#include "analytics/profiling/LiveProfilerHooks.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::LiveProfiling;

namespace {

struct Profiler : ILiveProfiler {
    using Text = const std::string&;
    MOCK_METHOD(void, AddListener, (Engine::Ref<ILiveProfilerListener>));
    MOCK_METHOD(void, TrackUserInteraction, ());
    MOCK_METHOD(void, BeginSample, (Text, Text, Text, Text));
    MOCK_METHOD(void, PauseSample, (Text, Text));
    MOCK_METHOD(void, ResumeSample, (Text, Text));
    MOCK_METHOD(void, EndSample, (Text, Text));
    MOCK_METHOD(void, SampleTimeSinceBoot, (Text));
    MOCK_METHOD(void, RecordSampleWithManualTiming, (Text, Text, Text, int64_t));
};

// Calls the hooks in the order in which the test below expects them, so both lists must change
// together.
void UseAllHooks()
{
    LiveProfilerHooks::BeginSample("Load", "Tap", "Town", "1");
    LiveProfilerHooks::PauseSample("Load", "1");
    LiveProfilerHooks::ResumeSample("Load", "1");
    LiveProfilerHooks::TrackUserInteraction();
    LiveProfilerHooks::EndSample("Load", "1");
    LiveProfilerHooks::RecordSampleWithManualTiming("Save", "Quit", "Town", 40);
    LiveProfilerHooks::LogBootComplete();
}

} // namespace

TEST(ProfilerHooks, ReachTheProfilerOnlyWhileThereIsOne)
{
    // StrictMock fails on calls that no expectation covers, and an EXPECT_CALL without Times
    // allows exactly one call. A hook that still forwarded after the reset would therefore fail
    // the test.
    const auto profiler = Engine::MakeRef<testing::StrictMock<Profiler>>();
    const testing::InSequence inOrder;
    EXPECT_CALL(*profiler, BeginSample("Load", "Tap", "Town", "1"));
    EXPECT_CALL(*profiler, PauseSample("Load", "1"));
    EXPECT_CALL(*profiler, ResumeSample("Load", "1"));
    EXPECT_CALL(*profiler, TrackUserInteraction());
    EXPECT_CALL(*profiler, EndSample("Load", "1"));
    EXPECT_CALL(*profiler, RecordSampleWithManualTiming("Save", "Quit", "Town", 40));
    // LogBootComplete arrives as this sample with a fixed name.
    EXPECT_CALL(*profiler, SampleTimeSinceBoot("BootCompleted"));

    UseAllHooks();
    LiveProfilerHooks::SetLiveProfiler(profiler);
    UseAllHooks();
    LiveProfilerHooks::ResetInstance();
    UseAllHooks();
}
