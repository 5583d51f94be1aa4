/*
 * Checks the helpers that build routines out of others: waits, parallel and serial runs, delays
 * and conditions, as well as the runner that steps a group of routines in order. Costs are counted
 * in frames of a quarter of a second by FramesOf, while the trace tells which child ran and in
 * what order. SayAtExit leaves a mark when it is ended, which shows whether leaving a combinator
 * reaches its children. The runner tests mostly use the manual bucket, where nothing moves until
 * Step is called.
 */
#include "engine/input/Input.h"
#include "engine/testing/TestHost.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberRunner.h"
#include "tests/fibers/TestRoutines.h"

#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>
#include <vector>

using namespace Fibers;
using WaitFlag = FiberHelper::WaitFlag;

namespace {

Routine SayAtExit(Trace trace, std::string text)
{
    // The copy of the text is needed, as the handler is kept by the fiber and runs much later than
    // this line.
    co_yield Fiber::OnExit([=] { *trace += text; });
    co_yield SayEachStep(trace, "-", 99);
}

struct FiberHelperTest : testing::Test {
    std::string trace;
    Engine::TestHost host;

    /// Frames of a quarter of a second until the routine has ended; 0 when it ends at once.
    int FramesOf(Routine routine)
    {
        // The first step happens here, before a frame is counted, which is how a routine can take
        // 0 frames.
        const Fiber fiber(std::move(routine));
        int frames = 0;
        for (; !fiber.IsTerminated() && frames < 100; ++frames)
            host.Step(0.25f);
        return frames;
    }
};

} // namespace

TEST_F(FiberHelperTest, EveryWaitAndCombinatorTakesItsFrames)
{
    // A parallel run costs one frame more than its longest child, even with no children: "a" with
    // two steps takes 2 frames by itself and 3 in parallel. A serial run adds nothing of its own.
    // The condition in "until it holds" is asked once at the start and once a frame, so the third
    // question falls into frame 2.
    const struct {
        const char* name;
        Routine routine;
        int frames;
        const char* trace;
    } cases[] = {
        {"wait 0", FiberHelper::Wait(0.0f), 0, ""},
        {"wait 1 s", FiberHelper::Wait(1.0f), 4, ""},
        {"marker 0", [](Trace) -> Routine { co_yield Fiber::Wait(0.0f); }(&trace), 0, ""},
        {"marker 0.1 s", [](Trace) -> Routine { co_yield Fiber::Wait(0.1f); }(&trace), 1, ""},
        {"real time 0", FiberHelper::WaitForRealtime(0.0f), 0, ""},
        {"real time 1 s", FiberHelper::WaitForRealtime(1.0f), 4, ""},
        {"3 frames", FiberHelper::WaitForFrames(3), 3, ""},
        {"until it holds", FiberHelper::WaitUntil([this] { return (trace += "?").size() == 3; }, 9.0), 2, "???"},
        {"until the time is up", FiberHelper::WaitUntil([] { return false; }, 1.0), 4, ""},
        {"parallel, ending at once", FiberHelper::RunParallel(Say(&trace, "a"), Say(&trace, "b")), 1, "ab"},
        {"parallel", FiberHelper::Compound(SayEachStep(&trace, "a", 2), SayEachStep(&trace, "b", 1)), 3, "aba"},
        {"parallel, nothing", FiberHelper::RunParallel(std::vector<Routine>()), 1, ""},
        {"serial, ending at once", FiberHelper::Combine(Say(&trace, "a"), Say(&trace, "b")), 0, "ab"},
        {"serial", FiberHelper::RunSerial(SayEachStep(&trace, "a", 1), SayEachStep(&trace, "b", 1)), 2, "ab"},
        {"serial, nothing", FiberHelper::RunSerial(std::vector<Routine>()), 0, ""},
        {"delayed by 0", FiberHelper::RunDelayed(0.0f, [this] { trace += "f"; }), 0, "f"},
        {"delayed routine", FiberHelper::RunDelayed(0.5f, Say(&trace, "f")), 2, "f"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        // The table is complete before the first case runs, and its routines share this trace, so
        // each case has to begin with an empty one.
        trace.clear();
        EXPECT_EQ(FramesOf(std::move(const_cast<Routine&>(test.routine))), test.frames);
        EXPECT_EQ(trace, test.trace);
    }
}

TEST_F(FiberHelperTest, AWaitEndsWhenThePointerIsHeldIfWanted)
{
    const Fiber stopping(FiberHelper::Wait(9.0f, WaitFlag::StopOnMouseDown));
    const Fiber waiting(FiberHelper::Wait(9.0f));
    // The marker's second argument asks for the same as the flag StopOnMouseDown. The wait without
    // either goes on, which shows that the finger alone ends nothing.
    const Fiber clicked([](Trace) -> Routine { co_yield Fiber::Wait(9.0f, true); }(&trace));
    host.Step();
    EXPECT_FALSE(stopping.IsTerminated());
    EXPECT_FALSE(clicked.IsTerminated());
    Engine::Input::Current().PostFingerDown(0, {10.0f, 10.0f});
    host.Step();
    EXPECT_TRUE(stopping.IsTerminated());
    EXPECT_TRUE(clicked.IsTerminated());
    EXPECT_FALSE(waiting.IsTerminated());
}

TEST_F(FiberHelperTest, LeavingACombinatorEndsWhatItRuns)
{
    // Builds a vector step by step, because routines are moved and an initializer list could only
    // copy them.
    const auto all = [this] {
        std::vector<Routine> routines;
        routines.push_back(FiberHelper::RunParallel(SayAtExit(&trace, "a"), SayAtExit(&trace, "b")));
        routines.push_back(FiberHelper::RunSerial(SayAtExit(&trace, "c"), SayAtExit(&trace, "d")));
        routines.push_back(FiberHelper::RunWhile(SayAtExit(&trace, "e"), [] { return true; }));
        return routines;
    };
    Fiber fiber(FiberHelper::RunParallel(all()));
    // Making the fiber has already run the children once, and each wrote a "-" that doesn't matter
    // here.
    trace.clear();
    fiber.Terminate();
    EXPECT_EQ(trace, "abce"); // d had not begun

    trace.clear();
    bool wanted = true;
    fiber.Start(FiberHelper::RunWhile(SayAtExit(&trace, "x"), [&wanted] { return wanted; }));
    // The condition is asked before the routine is stepped: the only "-" stems from the start, and
    // the next frame brings just the "x" of its end.
    wanted = false;
    host.Step();
    EXPECT_EQ(trace, "-x");
    EXPECT_TRUE(fiber.IsTerminated());
}

TEST_F(FiberHelperTest, EveryChildIsEndedEvenIfAHandlerOfOneThrows)
{
    const auto failing = []() -> Routine {
        co_yield Fiber::OnExit([] { throw std::runtime_error("in a handler"); });
        co_yield FiberHelper::WaitForFrames(99);
    };
    // The failing child stands in the middle, so that a clean-up stopping at the first error would
    // leave out "b".
    Fiber fiber(FiberHelper::RunParallel(SayAtExit(&trace, "a"), failing(), SayAtExit(&trace, "b")));
    trace.clear();
    EXPECT_THROW(fiber.Terminate(), std::runtime_error);
    EXPECT_EQ(trace, "ab");
}

TEST_F(FiberHelperTest, AResultBoxHoldsTheDefaultUntilTheRoutineStoresSomething)
{
    const auto result = Engine::MakeRef<EnumeratorResult<bool>>();
    const Fiber fiber([](Engine::Ref<EnumeratorResult<bool>> result) -> Routine {
        // The fiber runs up to here as it is made, so the box still holds false until the host
        // steps.
        co_yield NextFrame;
        result->value = true;
    }(result));
    EXPECT_FALSE(*result);
    host.Step();
    EXPECT_TRUE(*result);
}

TEST(FiberRunner, RunsInTheOrderOfStartingOncePerStep)
{
    std::string trace;
    // Steps only when told to, which is why this test needs no host.
    FiberRunner runner(FiberBucket::Manual);
    EXPECT_TRUE(runner.IsDone());
    runner.Run(SayEachStep(&trace, "a", 1));
    runner.Run([](Trace trace, FiberRunner* runner) -> Routine {
        co_yield NextFrame;
        runner->Run(SayEachStep(trace, "n", 9)); // "a" has ended, and yet nobody misses a step.
        *trace += "b";
    }(&trace, &runner));
    // Starts at once and writes the first "c", but keeps its place behind the others: the next
    // step still gives "a" before "c".
    runner.Run(SayEachStep(&trace, "c", 9), true);
    EXPECT_EQ(trace, "c");
    runner.Step();
    EXPECT_EQ(trace, "cac");
    runner.Step();
    // "a" ends without writing, "b" starts "n", "c" has its turn, and "n" gets its first step in
    // the same walk, at the end of the row.
    EXPECT_EQ(trace, "cacbcn");
    EXPECT_FALSE(runner.IsDone());
    runner.Terminate();
    EXPECT_TRUE(runner.IsDone());
}

TEST(FiberRunner, MayBeDestroyedByARoutineThatItSteps)
{
    std::string trace;
    auto runner = std::make_unique<FiberRunner>(FiberBucket::Manual);
    runner->Run([](Trace trace, std::unique_ptr<FiberRunner>* runner) -> Routine {
        co_yield Fiber::OnExit([trace] { *trace += "x"; });
        // Destroys the runner from within its own Step. The exit handler runs during this call,
        // the routine's code still goes on behind it, and the routine waiting next in line is not
        // started.
        runner->reset();
        *trace += "still here";
    }(&trace, &runner));
    runner->Run(SayEachStep(&trace, "never", 1));
    runner->Step();
    EXPECT_EQ(trace, "xstill here");
}

TEST(FiberRunner, MayBeDestroyedByARoutineAsItStarts)
{
    const Engine::TestHost host;
    // The update bucket belongs to the host's scheduler, so a host has to be there for the second
    // round.
    for (const FiberBucket bucket : {FiberBucket::Manual, FiberBucket::Update}) {
        auto runner = std::make_unique<FiberRunner>(bucket);
        // A delay of 0 runs the function inside this very call, so the runner is gone before Run
        // has returned.
        runner->Run(FiberHelper::RunDelayed(0.0f, [&] { runner.reset(); }), true);
        EXPECT_FALSE(runner);
    }
}
