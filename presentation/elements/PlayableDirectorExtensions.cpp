/*
 * Drives a timeline by hand, one frame at a time. Both public calls use one routine, which stops
 * the player, sets it to the end it starts from, and then evaluates, asks `skip` and moves the
 * time on in turn. Run out or skipped, it evaluates once more at exactly the end it was going to.
 */
#include "presentation/elements/PlayableDirectorExtensions.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/core/Clock.h"

namespace TimelineAdditions {

using Engine::Handle;
using Engine::TimelinePlayer;
using Fibers::Routine;

namespace {

enum class Direction { Forward, Backward };

Routine Run(Handle<TimelinePlayer> director, Direction direction, std::function<bool()> skip)
{
    if (!director)
        co_return;
    const bool isForward = direction == Direction::Forward;
    const float duration = director->Duration();
    // With a duration of 0 this is false from the start, and only the last evaluation takes place.
    const auto isUnderWay = [&] { return isForward ? director->Time() < duration : director->Time() > 0.0f; };

    director->Stop();
    director->SetTime(isForward ? 0.0f : duration);
    while (isUnderWay()) {
        director->Evaluate(); // Also before a skip: markers come only when time runs on from somewhere.
        if (!director) // One of them has destroyed it.
            co_return;
        if (skip && skip())
            break;
        // The sum may pass the end, as 0.99 + 0.02 does in a timeline of 1 second. The loop then
        // stops, and the time is set to exactly 1 below.
        director->SetTime(director->Time() + (isForward ? 1.0f : -1.0f) * Engine::Clock::FrameTime());
        co_yield Fibers::NextFrame;
        // The player may have gone during the wait, and the loop's condition would read its time.
        if (!director)
            co_return;
    }
    director->SetTime(isForward ? duration : 0.0f);
    director->Evaluate();
}

} // namespace

Routine PlayableDirectorExtensions::PlayAndWait(Handle<TimelinePlayer> director, std::function<bool()> skip)
{
    return Run(director, Direction::Forward, std::move(skip));
}

Routine PlayableDirectorExtensions::PlayReverseAndWait(Handle<TimelinePlayer> director, std::function<bool()> skip)
{
    return Run(director, Direction::Backward, std::move(skip));
}

} // namespace TimelineAdditions
