/*
 * Checks the scheduler that a host steps once a frame: first the fibers in the update bucket, then
 * the routines in the pool. The order shows in the shared trace, to which each routine adds a
 * letter whenever it runs; tests clear it after the setup to look at single frames. Errors are
 * checked through the host, which has to be told of an expected exception beforehand and keeps the
 * report as a log line.
 */
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "fibers/FiberCtrl.h"
#include "fibers/FiberPool.h"
#include "tests/fibers/TestRoutines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>
#include <string>

using namespace Fibers;
using testing::HasSubstr;

namespace {

// Waits one frame first, so that the error comes up in the scheduler's walk and not where the
// fiber is made.
Routine Fail(std::string message)
{
    co_yield NextFrame;
    throw std::runtime_error(message);
}

struct FiberCtrlTest : testing::Test {
    // Stands before the host and so outlives it: exit handlers may still write here while the host
    // ends its fibers.
    std::string trace;
    Engine::TestHost host;
};

} // namespace

TEST_F(FiberCtrlTest, UpdateFibersRunAtOnceAndThenOnceAFrameBeforeThePool)
{
    FiberCtrl::Pool().Run(SayEachStep(&trace, "p", 2));
    // The flag gives a pooled routine its first step at once; without it, "p" waits for the next
    // frame.
    FiberCtrl::Pool().Run(SayEachStep(&trace, "q", 2), true);
    const Fiber fiber(SayEachStep(&trace, "u", 3));
    EXPECT_EQ(trace, "qu");
    host.Step();
    EXPECT_EQ(trace, "quupq");
    host.Run(0.1f);
    EXPECT_EQ(trace, "quupqup");
}

TEST_F(FiberCtrlTest, AFiberThatThrowsIsReportedOnceAndTheOthersGoOnInTheNextFrame)
{
    host.ExpectException("broken");
    // The trace is a parameter because the coroutine keeps copies of its parameters. A capture
    // would belong to the lambda, which is gone at the end of this statement, long before the
    // routine is.
    const Fiber first([](Trace trace) -> Routine {
        co_yield Fiber::OnExit([trace] { *trace += "x"; });
        co_yield Fail("broken");
    }(&trace));
    const Fiber second(SayEachStep(&trace, "s", 3));
    FiberCtrl::Pool().Run(SayEachStep(&trace, "p", 1));
    trace.clear();

    // The error ends the walk for this frame, so neither "s" nor the pool gets its turn until the
    // next one.
    host.Step();
    EXPECT_EQ(trace, "x");
    host.Step();
    EXPECT_EQ(trace, "xsp");
    ASSERT_EQ(host.Count(Engine::LogKind::Exception), 1u);
    const std::string report = host.Lines().back().text;
    EXPECT_THAT(report, HasSubstr("FiberUnhandledException"));
    EXPECT_THAT(report, HasSubstr("FiberCtrlTest_AFiberThatThrows")); // where the fiber was started
    EXPECT_THAT(report, HasSubstr("---FIBER INFO---"));
    EXPECT_THAT(report, HasSubstr("Fail (FiberCtrlTests.cpp:"));
}

TEST_F(FiberCtrlTest, HandlersThatThrowDuringTheCleanUpHideNeitherTheFirstErrorNorOtherHandlers)
{
    host.ExpectException("first error");
    FiberCtrl::Pool().Run([](Trace trace) -> Routine {
        co_yield Fiber::OnExit([trace] { *trace += "outer"; });
        co_yield []() -> Routine {
            // Throws while "first error" is already on its way. One report has to carry both, led
            // by the first, and the outer handler still has to run.
            co_yield Fiber::OnExit([] { throw std::runtime_error("second error"); });
            co_yield Fail("first error");
        }();
    }(&trace));
    host.Run(0.1f);
    EXPECT_EQ(trace, "outer");
    ASSERT_EQ(host.Count(Engine::LogKind::Exception), 1u);
    EXPECT_THAT(host.Lines().back().text, HasSubstr("second error"));
}

TEST_F(FiberCtrlTest, FibersMayEndStartAndDestroyEachOtherDuringTheWalk)
{
    Fiber passed(SayEachStep(&trace, "a", 9));
    std::unique_ptr<Fiber> started;
    auto destroyed = std::make_unique<Fiber>(FiberBucket::Update);
    const Fiber actor(
        [](Trace trace, Fiber* passed, std::unique_ptr<Fiber>* destroyed, std::unique_ptr<Fiber>* started) -> Routine {
            co_yield NextFrame;
            passed->Terminate();
            destroyed->reset();
            *started = std::make_unique<Fiber>(SayEachStep(trace, "n", 9));
        }(&trace, &passed, &destroyed, &started));
    // Started only after the actor, so that it stands behind it in the walk. Before it, the fiber
    // would write a "d" ahead of being destroyed.
    destroyed->Start(SayEachStep(&trace, "d", 9));
    const Fiber last(SayEachStep(&trace, "l", 9));
    trace.clear();
    host.Step();
    EXPECT_EQ(trace, "anln"); // One that starts during the walk is stepped at its start and in the walk.
    trace.clear();
    host.Step();
    EXPECT_EQ(trace, "ln");
}

TEST_F(FiberCtrlTest, APoolRoutineMayHandOthersToThePool)
{
    FiberCtrl::Pool().Run(
        [](Trace trace) -> Routine {
            // Takes its first step inside this call, hence "b" before "a".
            FiberCtrl::Pool().Run(SayEachStep(trace, "b", 2), true);
            *trace += "a";
            co_return;
        }(&trace),
        true);
    EXPECT_EQ(trace, "ba");
    host.Run(0.1f);
    EXPECT_EQ(trace, "bab");
    EXPECT_EQ(FiberCtrl::Pool().ToString(), "FiberPool: \n");
}

TEST_F(FiberCtrlTest, TerminateAllLeavesThePoolRunning)
{
    const Fiber fiber(SayEachStep(&trace, "u", 9));
    FiberCtrl::Pool().Run(SayEachStep(&trace, "p", 2));
    trace.clear();
    FiberCtrl::TerminateAll();
    host.Run(0.1f);
    EXPECT_TRUE(fiber.IsTerminated());
    // The pooled routine had not begun yet, so both of its letters come after the call.
    EXPECT_EQ(trace, "pp");
}

TEST(FiberCtrl, EveryHostHasItsOwnSchedulerAndEndsItsFibers)
{
    // Declared outside the loop because the exit handlers write "x" as each host is destroyed, at
    // the end of its round.
    std::string trace;
    const size_t living = Routine::LivingCount();
    for (int i = 0; i < 2; ++i) {
        Engine::TestHost host;
        FiberCtrl::Pool().Run([](Trace trace) -> Routine {
            co_yield Fiber::OnExit([trace] { *trace += "x"; });
            co_yield SayEachStep(trace, "p", 99);
        }(&trace));
        host.Step();
    }
    EXPECT_EQ(trace, "pxpx");
    // Both routines of each round, the outer and the one it waits for, must have been freed along
    // with their host.
    EXPECT_EQ(Routine::LivingCount(), living);
}
