/*
 * Builds routines that run other routines, and routines that wait. The combining ones wrap what
 * they get in child fibers and step those by hand from within their own steps, so the children
 * advance only while the outer routine does. An exit handler, yielded before the first child is
 * stepped, ends the children with it. The waits test their condition before each yield, so one
 * that is already fulfilled costs no frame.
 */
#include "fibers/FiberHelper.h"

#include "engine/core/Clock.h"
#include "engine/input/Input.h"
#include "fibers/internal/ChildFibers.h"

using Fibers::ChildFibers;
using Fibers::Fiber;
using Fibers::NextFrame;
using Fibers::Routine;

namespace {

bool IsStopped(FiberHelper::WaitFlag flags)
{
    // Looks at whether the pointer is held, not at the press: a wait that begins with the pointer
    // already down ends at once.
    return flags == FiberHelper::WaitFlag::StopOnMouseDown && Engine::Input::IsPointerHeld();
}

// The children are parameters: those are still there when the exit handler runs, locals only if it is ended early.

Routine StepTogether(ChildFibers children)
{
    co_yield Fiber::OnExit([&children] { Fibers::TerminateAll(children); });
    for (bool finished = false; !finished;) {
        finished = true;
        for (const std::unique_ptr<Fiber>& child : children) {
            // Children that are over are stepped in each round too; the loop counts on them
            // answering false again.
            if (child->Step())
                finished = false;
        }
        // Also reached in the round that finds all finished, so even an empty list costs one
        // frame.
        co_yield NextFrame;
    }
}

Routine StepInTurn(ChildFibers children)
{
    co_yield Fiber::OnExit([&children] { Fibers::TerminateAll(children); });
    for (const std::unique_ptr<Fiber>& child : children) {
        // When a child answers false, the next one is stepped within the same step.
        while (child->Step())
            co_yield NextFrame;
    }
}

Routine StepWhile(std::unique_ptr<Fiber> child, std::function<bool()> predicate)
{
    co_yield Fiber::OnExit([&child] { child->Terminate(); });
    // The predicate comes first: if it is false at the start, the child is never stepped.
    while (predicate() && child->Step())
        co_yield NextFrame;
}

} // namespace

Routine FiberHelper::RunParallel(std::vector<Routine> enums)
{
    return StepTogether(Fibers::MakeChildren(std::move(enums)));
}

Routine FiberHelper::RunSerial(std::vector<Routine> enums)
{
    return StepInTurn(Fibers::MakeChildren(std::move(enums)));
}

Routine FiberHelper::RunWhile(Routine code, std::function<bool()> predicate)
{
    // `Manual` leaves the stepping to `StepWhile`. An `Update` fiber would start running before
    // the predicate was asked, and the scheduler would step it as well.
    return StepWhile(std::make_unique<Fiber>(std::move(code), Fibers::FiberBucket::Manual), std::move(predicate));
}

Routine FiberHelper::RunDelayed(float delay, std::function<void()> function)
{
    // Within this class the name means the routine below, not the marker `Fiber::Wait`.
    co_yield Wait(delay);
    function();
}

Routine FiberHelper::RunDelayed(float delay, Routine enumerator)
{
    co_yield Wait(delay);
    co_yield std::move(enumerator);
}

Routine FiberHelper::Wait(float duration, WaitFlag flags)
{
    while (duration > 0.0f && !IsStopped(flags)) {
        co_yield NextFrame;
        // Taken off after the yield, so the frame just waited for counts: 0.05 seconds with frames
        // of 0.02 take three.
        duration -= Engine::Clock::FrameTime();
    }
}

Routine FiberHelper::WaitForRealtime(float duration, WaitFlag flags)
{
    const double start = Engine::Clock::RealTime();
    // Measured from the start instead of summed up, so a long pause between steps counts in full.
    while (duration > Engine::Clock::RealTime() - start && !IsStopped(flags))
        co_yield NextFrame;
}

Routine FiberHelper::WaitForFrames(int32_t frames, WaitFlag flags)
{
    for (; frames > 0 && !IsStopped(flags); --frames)
        co_yield NextFrame;
}

Routine FiberHelper::WaitUntil(std::function<bool()> condition, double longestSeconds)
{
    // With a limit of 0 the condition is still asked once.
    for (const Engine::Stopwatch waited; !condition() && waited.Seconds() < longestSeconds;)
        co_yield NextFrame;
}
