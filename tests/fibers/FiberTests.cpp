/*
 * Checks the fiber itself: a stack of routines in which the top one runs until it waits and hands
 * back to the one below when it is over. Handlers for enter, leave, exit and terminate write into
 * the trace, and so do the destructors of Local and UsesLower, so one string shows the order of
 * calls and of freed frames. Most tests step a fiber in the manual bucket by hand, where Step
 * returns whether anything is left to run. The harder cases end, restart or destroy the fiber from
 * inside its own routines and handlers.
 */
#include "fibers/Fiber.h"
#include "tests/fibers/TestRoutines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>
#include <string>

using namespace Fibers;
using Engine::MakeRef;
using Engine::Ref;
using testing::HasSubstr;

namespace {

/// Writes into the trace when the frame that it lives in is freed.
struct Local {
    Trace trace;
    std::string name;
    ~Local() { *trace += "~" + name + " "; }
};

// Placed in an upper routine, it reads from the frame below as it is destroyed. The upper frame
// therefore has to be freed first, or this would read memory that is gone.
struct UsesLower {
    const Local* lower;
    ~UsesLower() { *lower->trace += "uses-" + lower->name + " "; }
};

// Sets a handler of each kind, then runs the nested routine and waits one step more. That wait
// lets a test end the fiber while this routine is on top again.
Routine WithAllHandlers(Trace trace, std::string name, Routine nested)
{
    const auto say = [trace, name](const std::string& what) { return [=] { *trace += name + "." + what + " "; }; };
    co_yield Fiber::OnExit(say("exit"));
    co_yield Fiber::OnLeave(say("leave"));
    co_yield Fiber::OnEnter(say("enter"));
    co_yield Fiber::OnTerminate(say("terminate"));
    co_yield std::move(nested);
    co_yield NextFrame;
}

struct FiberTest : testing::Test {
    // Stands before the fiber and so is destroyed after it; a fiber that still runs at the end of
    // a test can write its last handlers here.
    std::string trace;
    Fiber fiber{FiberBucket::Manual};
};

} // namespace

TEST_F(FiberTest, NestedRoutinesRunAtOnceAndOnlyWaitsCostAStep)
{
    fiber.Start([](Trace trace) -> Routine {
        co_yield Say(trace, "one ");
        co_yield SayEachStep(trace, "two ", 1);
        co_yield 5; // Anything else waits as nothing does.
        co_yield Say(trace, "three ");
    }(&trace));
    // In the manual bucket, Start only puts the routine in place; nothing of it runs before the
    // first Step.
    EXPECT_EQ(trace, "");
    EXPECT_TRUE(fiber.Step());
    EXPECT_EQ(trace, "one two ");
    // The second routine ends, the one below goes on at once and waits at the 5, so this step
    // writes nothing.
    EXPECT_TRUE(fiber.Step());
    EXPECT_EQ(trace, "one two ");
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(trace, "one two three ");
    EXPECT_TRUE(fiber.IsTerminated());
}

TEST_F(FiberTest, TerminatingRunsTheHandlersFromTheTopDown)
{
    fiber.Start(WithAllHandlers(&trace, "A", WithAllHandlers(&trace, "B", SayEachStep(&trace, "C ", 1))));
    fiber.Step();
    // A routine is left when another is put on top of it, so each leave comes before anything of
    // the nested one.
    EXPECT_EQ(trace, "A.leave B.leave C ");
    trace.clear();
    // The trace was cleared before this step, so B.enter comes from C's end here and not from
    // Terminate.
    fiber.Step(); // C ends
    fiber.Terminate();
    EXPECT_EQ(trace, "B.enter B.exit B.terminate A.enter A.exit A.terminate ");
    trace.clear();
    // Ending a fiber twice must not run its handlers a second time.
    fiber.Terminate();
    EXPECT_EQ(trace, "");
}

TEST_F(FiberTest, AFrameIsFreedOnlyAfterTheHandlersOfItsRoutineAndOfTheOneBelow)
{
    // The Local comes in as a parameter since parameters live as long as the coroutine's frame. A
    // variable in the body would be destroyed as the body ends, before the handlers that refer to
    // it have run.
    const auto outer = [](Trace trace, std::unique_ptr<Local> local, Routine inner) -> Routine {
        co_yield Fiber::OnEnter([&] { *trace += "enter-" + local->name + " "; });
        co_yield Fiber::OnExit([&] { *trace += "exit-" + local->name + " "; });
        co_yield std::move(inner);
    };
    const auto inner = [](Trace trace, std::unique_ptr<Local> local) -> Routine {
        co_yield Fiber::OnExit([&] { *trace += "exit-" + local->name + " "; });
        co_yield NextFrame;
    };
    // Being terminated and running out must give the same order. In the second case the inner
    // routine ends in the second step and the outer one follows it within that step.
    for (const bool endsByItself : {false, true}) {
        trace.clear();
        fiber.Start(outer(
            &trace, std::make_unique<Local>(&trace, "outer"), inner(&trace, std::make_unique<Local>(&trace, "inner"))));
        fiber.Step();
        if (endsByItself)
            fiber.Step();
        else
            fiber.Terminate();
        // The inner frame outlives its own exit handler and the enter handler of the one below,
        // and is freed before the outer routine's exit.
        EXPECT_EQ(trace, "exit-inner enter-outer ~inner exit-outer ~outer ");
    }
}

TEST_F(FiberTest, ARoutineMayEndItsOwnFiber)
{
    const auto suicide = [](Trace trace, Fiber* fiber) -> Routine {
        const Local local{trace, "top"};
        co_yield Fiber::OnExit([&] { *trace += "exit-" + local.name + " "; });
        // Runs the handlers of both routines at once, but cannot free the frame that is executing.
        // The code goes on to its next yield, where what it yields is dropped and both frames are
        // freed, top first.
        fiber->Terminate();
        *trace += "still-" + local.name + " ";
        co_yield Say(trace, "dropped ");
        *trace += "never ";
    };
    const auto lower = [](Trace trace, Routine top) -> Routine {
        const Local local{trace, "lower"};
        co_yield Fiber::OnEnter([&] { *trace += "enter-" + local.name + " "; });
        co_yield Fiber::OnTerminate([&] { *trace += "terminate-" + local.name + " "; });
        co_yield std::move(top);
    };
    fiber.Start(lower(&trace, suicide(&trace, &fiber)));
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(trace, "exit-top enter-lower terminate-lower still-top ~top ~lower ");
    EXPECT_FALSE(fiber.Step());
}

TEST_F(FiberTest, ARoutineMayRestartItsOwnFiber)
{
    fiber.Start([](Trace trace, Fiber* fiber) -> Routine {
        const Local local{trace, "old"};
        // The new routine takes over the fiber while the old one is still executing. The old one
        // is freed at its next yield, and the new one has its first step only with the next Step.
        fiber->Start(SayEachStep(trace, "new ", 1));
        co_yield Say(trace, "dropped ");
    }(&trace, &fiber));
    EXPECT_TRUE(fiber.Step());
    EXPECT_EQ(trace, "~old ");
    EXPECT_TRUE(fiber.Step());
    EXPECT_EQ(trace, "~old new ");
    EXPECT_FALSE(fiber.Step());
}

TEST_F(FiberTest, ARoutineMayDestroyTheOwnerOfItsFiber)
{
    auto owned = std::make_unique<Fiber>(FiberBucket::Manual);
    // Kept because owned is empty by the time Step returns. Step itself must not touch the fiber's
    // members once the routine has destroyed it.
    Fiber& stepped = *owned;
    stepped.Start([](Trace trace, std::unique_ptr<Fiber>* owner) -> Routine {
        const Local local{trace, "frame"};
        co_yield Fiber::OnExit([trace] { *trace += "exit "; });
        co_yield [](Trace trace, std::unique_ptr<Fiber>* owner) -> Routine {
            // Runs the exit handler of the lower routine, while both frames stay until this one
            // has reached its next yield.
            owner->reset();
            *trace += "alive ";
            co_yield NextFrame;
        }(trace, owner);
    }(&trace, &owned));
    EXPECT_FALSE(stepped.Step());
    EXPECT_EQ(trace, "exit alive ~frame ");
}

TEST_F(FiberTest, AnExitHandlerMayEndTheFiberWhileARoutineGoes)
{
    fiber.Start([](Trace trace, Fiber* fiber) -> Routine {
        const Local local{trace, "lower"};
        co_yield [](Trace trace, Fiber* fiber, const Local* lower) -> Routine {
            const UsesLower guard{lower};
            // Called as Goto takes the routine off, and ends the whole fiber in the middle of
            // that. The lower routine is freed and doesn't go on, yet the routine that Goto
            // brought still runs.
            co_yield Fiber::OnExit([fiber] { fiber->Terminate(); });
            co_yield Fiber::Goto(Say(trace, "next "));
        }(trace, fiber, &local);
        *trace += "never ";
    }(&trace, &fiber));
    fiber.StepUntilTerminated();
    EXPECT_EQ(trace, "uses-lower ~lower next ");
}

TEST_F(FiberTest, ARoutineThatAHandlerTakesOffIsFreedBeforeTheOneBelowGoesOn)
{
    fiber.Start([](Trace trace, Fiber* fiber) -> Routine {
        const Local local{trace, "lower"};
        co_yield [](Fiber* fiber, const Local* lower) -> Routine {
            const UsesLower guard{lower};
            co_yield Fiber::OnExit([] { throw std::runtime_error("broken"); });
            // An empty state takes the routine off, and its exit handler throws out of this call.
            // The routine has to be freed all the same before the lower one goes on and destroys
            // its Local, which the guard still reads.
            co_yield Fiber::DetectFiber([fiber] { EXPECT_THROW(fiber->GotoState({}), std::runtime_error); });
        }(fiber, &local);
    }(&trace, &fiber));
    fiber.StepUntilTerminated();
    EXPECT_EQ(trace, "uses-lower ~lower ");
}

TEST_F(FiberTest, GotoReplacesTheRoutineInTheSameStep)
{
    fiber.Start(WithAllHandlers(&trace, "A", [](Trace trace) -> Routine {
        co_yield Fiber::OnExit([trace] { *trace += "first "; });
        // A routine has one exit handler, so setting another replaces the first instead of adding
        // to it.
        co_yield Fiber::OnExit([trace] { *trace += "second "; }); // The later one counts.
        co_yield Fiber::Goto(SayEachStep(trace, "next ", 1));
    }(&trace)));
    fiber.Step();
    // A is entered between the two routines although it doesn't go on itself: its enter handler
    // runs as the first is taken off. "next" needs no further step.
    EXPECT_EQ(trace, "A.leave second A.enter next ");
}

TEST_F(FiberTest, AThrowingRoutineCountsAsFinished)
{
    fiber.Start([](Trace trace) -> Routine {
        co_yield [](Trace trace) -> Routine {
            const Local local{trace, "local"};
            throw std::runtime_error("broken");
            // Not reached, but the keyword makes this lambda a coroutine. Without it the error
            // would be thrown by the call itself, before there is a routine to step.
            co_return;
        }(trace);
        *trace += "goes on ";
    }(&trace));
    EXPECT_THROW(fiber.Step(), std::runtime_error);
    // The failed routine is still on the stack after the error. The next step takes it off and
    // lets the one below go on as if it had ended normally.
    EXPECT_EQ(fiber.Count(), 2);
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(trace, "~local goes on ");
}

TEST_F(FiberTest, RunnablesAreToldWhenTheirRoutineIsOver)
{
    // The trace shows the life of a runnable: Run is called when its turn comes, OnExit when its
    // routine is over, and the object goes after that, once the fiber holds it no longer.
    struct Flow final : IFiberRunnable {
        Trace trace;
        explicit Flow(Trace trace)
            : trace(trace)
        {
        }
        ~Flow() override { *trace += "gone "; }
        Routine Run() override
        {
            *trace += "begin ";
            return SayEachStep(trace, "run ", 1);
        }
        void OnExit() override { *trace += "exit "; }
    };
    fiber.Start(MakeRef<Flow>(&trace));
    EXPECT_TRUE(fiber.Step());
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(trace, "begin run exit gone ");

    trace.clear();
    fiber.Start([](Trace trace) -> Routine {
        co_yield Fiber::OnLeave([trace] { *trace += "leave "; });
        // The routine below is left before Run is called, hence "leave" ahead of "begin". Ending
        // the fiber early must still reach OnExit.
        co_yield Ref<IFiberRunnable>(MakeRef<Flow>(trace));
    }(&trace));
    fiber.Step();
    fiber.Terminate();
    EXPECT_EQ(trace, "leave begin run exit gone ");
}

TEST_F(FiberTest, AnOperationThatIsDoneAlreadyCostsOneStep)
{
    struct Operation final : Engine::Awaitable {
        bool done = false;
        bool IsDone() const override { return done; }
    };
    const auto wait = [](Trace trace, Ref<Operation> operation) -> Routine {
        co_yield operation;
        *trace += "done ";
    };
    const auto operation = MakeRef<Operation>();
    fiber.Start(wait(&trace, operation));
    EXPECT_TRUE(fiber.Step());
    EXPECT_TRUE(fiber.Step());
    operation->done = true;
    EXPECT_FALSE(fiber.Step());
    // The operation is done before the wait begins, and yet the first step stops at it; it is
    // asked only from the next step on.
    fiber.Start(wait(&trace, operation));
    EXPECT_TRUE(fiber.Step());
    EXPECT_FALSE(fiber.Step());
    EXPECT_EQ(trace, "done done ");
}

TEST_F(FiberTest, TheTextNamesEveryRoutineWhereItWaitsAndItsHandlers)
{
    fiber.Start(WithAllHandlers(&trace, "A", SayEachStep(&trace, "B", 1)));
    fiber.Step();
    const std::string text = fiber.ToString();
    EXPECT_THAT(text, testing::StartsWith(" - 1: "));
    // The expected text stops at the colon, so the test still holds when the routine moves within
    // its source.
    EXPECT_THAT(text, HasSubstr("WithAllHandlers (FiberTests.cpp:"));
    EXPECT_THAT(text, HasSubstr("\n onEnter = "));
    EXPECT_THAT(text, HasSubstr("\n     2: "));
    EXPECT_THAT(text, HasSubstr("SayEachStep (TestRoutines.h:"));
}

TEST_F(FiberTest, EveryHandlerRunsEvenIfOneThrowsAndTheFirstErrorIsRaised)
{
    fiber.Start([](Trace trace) -> Routine {
        co_yield Fiber::OnExit([trace] { *trace += "lower "; });
        co_yield []() -> Routine {
            // The handler on top throws first, and the lower one must still have its turn before
            // the error leaves Terminate.
            co_yield Fiber::OnExit([] { throw std::runtime_error("in a handler"); });
            co_yield NextFrame;
        }();
    }(&trace));
    fiber.Step();
    EXPECT_THROW(fiber.Terminate(), std::runtime_error);
    EXPECT_EQ(trace, "lower ");
    // The error is raised after the clean-up and doesn't leave the fiber half ended.
    EXPECT_TRUE(fiber.IsTerminated());
}
