/*
 * Drives a bound timeline, either step by step through Advance or by hand through Evaluate. Both
 * share `time` and `evaluatedAt`, and both send the tracks to rest before posing them. Bound()
 * makes the binding on demand and replaces it once `timeline` points elsewhere.
 */
#include "engine/animation/TimelinePlayer.h"

#include "engine/animation/internal/BoundTimeline.h"
#include "engine/types/TypeDescription.h"

#include <utility>

namespace Engine {

Ref<BoundTimeline> TimelinePlayer::Bound()
{
    if (bound && bound->GetTimeline() != timeline) {
        // The next one must not take the pose that this one has left for the one at rest.
        const Ref<BoundTimeline> last = std::exchange(bound, nullptr);
        last->Stop();
        last->Rest();
    }
    if (!bound && timeline)
        bound = Bind(timeline);
    return bound;
}

float TimelinePlayer::Duration() const
{
    return timeline ? timeline->Duration() : 0.0f;
}

void TimelinePlayer::Evaluate()
{
    if (const Ref<BoundTimeline> tracks = Bound()) {
        tracks->Rest();
        // After evaluations at 1 and then at 3, the tracks get 3 as their time and 1 as where it
        // came from.
        tracks->Apply(time, std::exchange(evaluatedAt, time), 1.0f);
    }
}

void TimelinePlayer::Play()
{
    if (isPlaying)
        return;
    // Clears `evaluatedAt`, so the first pose below has no time before it and sets off no cues.
    Stop();
    if (time >= Duration())
        time = 0.0f;
    isPlaying = true;
    Evaluate();
}

void TimelinePlayer::PlayFromStart()
{
    Stop();
    time = 0.0f;
    Play();
}

void TimelinePlayer::Stop()
{
    isPlaying = false;
    evaluatedAt.reset();
    if (const Ref<BoundTimeline> tracks = bound)
        tracks->Stop();
}

void TimelinePlayer::Enabled()
{
    Animated::Enabled();
    if (playOnEnable)
        PlayFromStart();
}

void TimelinePlayer::Disabled()
{
    Animated::Disabled();
    Stop();
}

void TimelinePlayer::Advance(float seconds)
{
    const Ref<BoundTimeline> tracks = isPlaying ? Bound() : nullptr;
    if (!tracks) {
        isPlaying = false;
        return;
    }
    // All is settled before the tracks run: a marker may stop this player or start it again.
    const float from = std::exchange(time, tracks->TimeAfter(time, seconds));
    evaluatedAt = time;
    // A looping timeline arrives below its duration and plays on, unless that duration is 0.
    isPlaying = time < tracks->Duration();
    tracks->Rest();
    // Needs the old time, as `time` already holds the arrival: 0.2 seconds from 1.9 in a loop of 2
    // lead to 0.1.
    tracks->Run(from, seconds, 1.0f, true);
}

void TimelinePlayer::Describe(TypeDescription<TimelinePlayer>& type)
{
    type.Is<Animated>()
        .Stored<&TimelinePlayer::timeline>("timeline")
        .Stored<&TimelinePlayer::playOnEnable>("playOnEnable")
        .Operation<&TimelinePlayer::Play>("Play")
        .Operation<&TimelinePlayer::PlayFromStart>("PlayFromStart")
        .Operation<&TimelinePlayer::Stop>("Stop");
}

} // namespace Engine
