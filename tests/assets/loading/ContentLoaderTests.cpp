/*
 * Checks in which frame background tasks and initializers take their steps. Routines write letters
 * into a shared story and Frames() adds a bar before each step of the host, so one string shows
 * the whole schedule. Letters before the first bar were written at once, outside any frame. The
 * runner starts tasks when they are added, while the loader's initializers wait for Run(), one
 * after another or in parallel.
 */
#include "analytics/profiling/LiveProfilerHooks.h"
#include "assets/loading/SystemContentLoaderSystemComposer.h"
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::SystemContentLoader;
using Fibers::Routine;
using testing::ElementsAre;

namespace {

struct Switch final : IBackgroundTaskControl {
    bool IsPaused() const override { return isPaused; }
    bool isPaused = false;
};

struct Profiler final : LiveProfiling::ILiveProfiler {
    using Text = const std::string&;

    // Joins the arguments without separators, so "SystemLoad(AAA" means that trigger, context and
    // unique id were all "A".
    void BeginSample(Text id, Text trigger, Text context, Text unique) override
    {
        samples.push_back(id + "(" + trigger + context + unique);
    }
    void EndSample(Text id, Text unique) override { samples.push_back(id + ")" + unique); }
    void AddListener(Ref<LiveProfiling::ILiveProfilerListener>) override { }
    void TrackUserInteraction() override { }
    void PauseSample(Text, Text) override { }
    void ResumeSample(Text, Text) override { }
    void SampleTimeSinceBoot(Text) override { }
    void RecordSampleWithManualTiming(Text, Text, Text, int64_t) override { }

    std::vector<std::string> samples;
};

class ContentLoading : public testing::Test {
protected:
    /// Writes one letter a step, and calls `first` in its first.
    Routine Spell(std::string letters, std::function<void()> first = [] { })
    {
        first();
        for (const char& letter : letters) {
            story += letter;
            // No yield follows the last letter, so the routine ends in the step that writes it.
            // Comparing addresses keeps this right when letters repeat.
            if (&letter != &letters.back())
                co_yield Fibers::NextFrame;
        }
    }
    /// Each begins with a bar.
    std::string Frames(int count)
    {
        for (int i = 0; i < count; ++i) {
            story += '|';
            host.Step(0.25f);
        }
        // Empties the story, so the next call shows its own frames and whatever was written just
        // before them.
        return std::exchange(story, "");
    }

    std::string story;
    Engine::TestHost host;
    const Ref<Switch> control = MakeRef<Switch>();
    const Ref<SystemContentLoaderConfiguration> configuration = MakeRef<SystemContentLoaderConfiguration>();
    // Must stay behind the two objects it is built from and before the references taken from it,
    // as members are made in the order of their declaration.
    const SystemContentLoaderSystemComposer system{configuration, control};
    IBackgroundTaskRunner& runner = *system.backgroundTaskRunner;
    ISystemContentLoader& loader = *system.systemContentLoader;
};

} // namespace

TEST_F(ContentLoading, BackgroundTasksTakeAStepEachFrameUnlessPaused)
{
    runner.AddTask("same", Spell("abc"));
    runner.AddTask("same", Spell("xy"));
    // The first task steps inside AddTask() and writes "a"; the second waits for the frame.
    // Sharing a name does not make it replace the first.
    EXPECT_EQ(Frames(1), "a|bx");
    control->isPaused = true;
    EXPECT_EQ(Frames(2), "||");
    control->isPaused = false;
    EXPECT_EQ(Frames(2), "|cy|");

    runner.AddTask("after a rest", Spell("n"));
    // With no task left, a new one is again stepped at once.
    EXPECT_EQ(Frames(1), "n|");
}

TEST_F(ContentLoading, ATaskThatATaskAddsIsFirstSteppedInTheNextCycle)
{
    runner.AddTask("outer", Spell("a", [this] { runner.AddTask("inner", Spell("x")); }));
    // "inner" is added during the first step of "outer", yet "x" comes behind the bar instead of
    // beside "a".
    EXPECT_EQ(Frames(2), "a|x|");
}

TEST_F(ContentLoading, AnInitializerThatComesDuringTheRunIsFirstSteppedInALaterFrame)
{
    // One after another, "two" starts in the frame in which "one" ends, giving "bx", but "new"
    // waits until the frame after "y". In parallel, "new" joins in the first frame, behind "b" and
    // "y". The second pass also shows that a finished loader can run again.
    for (const auto& [inParallel, expected] : {std::pair{false, "a|bx|y|n|"}, {true, "ax|byn|||"}}) {
        configuration->SetRunTasksInParallel(inParallel);
        loader.RegisterInitializer("one", Spell("ab", [this] { loader.RegisterInitializer("new", Spell("n")); }));
        loader.RegisterInitializer("two", Spell("xy"));
        const Fibers::Fiber fiber(loader.Run());
        EXPECT_EQ(Frames(4), expected);
        EXPECT_TRUE(fiber.IsTerminated());
    }
}

TEST_F(ContentLoading, TheLoaderTimesItsInitializersAndReports)
{
    const auto profiler = MakeRef<Profiler>();
    LiveProfiling::LiveProfilerHooks::SetLiveProfiler(profiler);
    loader.RegisterInitializer("A", Spell("a"));
    loader.RegisterInitializer("B", Spell("xyz"));
    // Registering alone runs nothing.
    EXPECT_EQ(Frames(1), "|");

    const Fibers::Fiber fiber(loader.Run());
    EXPECT_EQ(loader.NumTasks(), 2);
    // A has a single letter and is done within the first step, in which B has already begun.
    EXPECT_EQ(loader.CompleteTasks(), 1);
    Frames(2);
    // B needs two more frames of 0.25 seconds for "y" and "z", hence 500ms; A began and ended in
    // the same frame.
    EXPECT_EQ(host.Lines().back().text,
        "-- System Content Loader Report --\nTotal duration: 500ms\nA Took 0ms\nB Took 500ms");
    EXPECT_THAT(profiler->samples,
        ElementsAre("SystemContentLoader(", "SystemLoad(AAA", "SystemLoad)A", "SystemLoad(BBB", "SystemLoad)B",
            "SystemContentLoader)"));
}
