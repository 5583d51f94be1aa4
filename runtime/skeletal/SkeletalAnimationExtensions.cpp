/*
 * Starts and poses skeletal animations, looks up the events in them and offers routines that wait
 * for those events or steer the time between them. Lookups build on GetEvents and give NoEvent for
 * a missing time, which IsFound turns into a log line. The routines that take a component work on
 * track 0. They run over many frames, so they hold their texts by value and their entry by Ref,
 * and their listeners last as long as the routine does.
 */
#include "runtime/skeletal/SkeletalAnimationExtensions.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/math/Numbers.h"
#include "engine/text/Text.h"
#include "fibers/Fiber.h"
#include "fibers/FiberAnimation.h"
#include "foundation/collections/CollectionExtensions.h"

#include <cmath>
#include <utility>

namespace KorvaneModules::Skeletal {

using Engine::AnimatedSkeleton;
using Engine::SkeletalEvent;
using Engine::Text;
using Engine::TrackEntry;
using Fibers::NextFrame;
using Fibers::Routine;

namespace {

constexpr float NoEvent = -1.0f;

/// Whether an event has a time in the animation. One that has none is logged.
bool IsFound(float time, std::string_view role, std::string_view eventName, std::string_view animationName)
{
    // Half way between NoEvent and 0, the start of an animation, so no exact comparison of floats
    // is needed.
    if (time >= -0.5f)
        return true;
    Engine::Log::Error("{} with name {} could not be found in animation '{}')", role, eventName, animationName);
    return false;
}

Ref<TrackEntry> CurrentEntry(AnimatedSkeleton& component)
{
    const Ref<Engine::AnimationState> state = component.GetAnimationState();
    return state ? state->Current(0) : nullptr;
}

Ref<TrackEntry> SetAnimation(AnimatedSkeleton& component, int track, std::string_view animationName, bool loop)
{
    const Ref<Engine::AnimationState> state = component.GetAnimationState();
    return state ? state->SetAnimation(track, animationName, loop) : nullptr;
}

// The setup pose comes first, because parts that the new animation doesn't move would otherwise
// keep what the last one did to them. Advancing by zero seconds then applies the animation without
// letting time pass.
void PoseAtOnce(AnimatedSkeleton& component)
{
    SkeletalAnimationExtensions::SetToSetupPose(component);
    component.Advance(0.0f);
}

// Folds the track time back into the range from start up to, but not including, end. With 1 and 3,
// a time of 3.5 becomes 1 + Repeat(2.5, 2) = 1.5. When end is not after start, the time is held at
// start, and Repeat is never given a length of zero or less.
void KeepBetween(TrackEntry& entry, float start, float end)
{
    const float time = end > start ? start + Engine::Repeat(entry.trackTime - start, end - start) : start;
    // Running past the end goes through WrapAround, which is told the range as well as the new
    // time; a time before the start is simply set.
    if (end > start && entry.trackTime >= end)
        entry.WrapAround(start, end, time);
    else if (entry.trackTime < start || entry.trackTime >= end)
        entry.trackTime = time;
}

// Ends when the event comes or when the entry leaves its track, since an animation that was
// replaced might never reach the event and the wait would not end. The listener refers to locals
// of the routine and, declared after `hasCome`, is removed before it.
Routine WaitForEventOf(Ref<TrackEntry> entry, std::string eventName)
{
    bool hasCome = false;
    const Subscription listener =
        entry->EventReached().Subscribe([&](const SkeletalEvent& event) { hasCome |= event.name == eventName; });
    while (!hasCome && !entry->HasLeft())
        co_yield NextFrame;
}

} // namespace

// Null when the component has no animation state. With `forceUpdate` the new pose is there when
// the call returns, not only after the next update.
Ref<TrackEntry> SkeletalAnimationExtensions::PlayAnimation(
    AnimatedSkeleton& component, int track, std::string_view animationName, bool loop, bool forceUpdate)
{
    Ref<TrackEntry> entry = SetAnimation(component, track, animationName, loop);
    if (forceUpdate)
        PoseAtOnce(component);
    return entry;
}

Ref<TrackEntry> SkeletalAnimationExtensions::AddAnimationInQueue(
    AnimatedSkeleton& component, int track, std::string_view animationName, bool loop, float delay, bool forceUpdate)
{
    const Ref<Engine::AnimationState> state = component.GetAnimationState();
    Ref<TrackEntry> entry = state ? state->AddAnimation(track, animationName, loop, delay) : nullptr;
    if (forceUpdate)
        PoseAtOnce(component);
    return entry;
}

Ref<TrackEntry> SkeletalAnimationExtensions::SetToAnimationTimeInstantly(
    AnimatedSkeleton& component, int track, std::string_view animationName, float time)
{
    Ref<TrackEntry> entry = SetAnimation(component, track, animationName, false);
    // The time is reached by advancing the component, not by setting the track time as
    // PlayStartingFromEvent does.
    if (entry)
        ProgressAnimationBySeconds(component, time);
    return entry;
}

Ref<TrackEntry> SkeletalAnimationExtensions::SetToAnimationEndTimeInstantly(
    AnimatedSkeleton& component, int track, std::string_view animationName)
{
    Ref<TrackEntry> entry = SetAnimation(component, track, animationName, false);
    if (entry)
        ProgressAnimationBySeconds(component, entry->AnimationEnd());
    return entry;
}

void SkeletalAnimationExtensions::ProgressAnimationBySeconds(AnimatedSkeleton& component, float seconds)
{
    SetToSetupPose(component);
    component.Advance(seconds);
    // Called by hand so that the work the component does there is also done before this returns.
    component.LateUpdate();
}

void SkeletalAnimationExtensions::SetToSetupPose(AnimatedSkeleton& component)
{
    if (const Ref<Skeleton> skeleton = component.GetSkeleton())
        skeleton->SetToSetupPose();
}

void SkeletalAnimationExtensions::PoseWithAnimation(
    Skeleton& skeleton, std::string_view animationName, float time, bool loop)
{
    // Poses the skeleton directly, without an animation state or track. An unknown name leaves it
    // as it was.
    if (const Engine::SkeletalAnimation* const animation = skeleton.Data()->FindAnimation(animationName))
        skeleton.Pose(*animation, time, loop);
}

bool SkeletalAnimationExtensions::FinishAnimations(AnimatedSkeleton& component)
{
    const Ref<Engine::AnimationState> state = component.GetAnimationState();
    if (!state)
        return false;
    bool hasMoved = false;
    for (const Ref<TrackEntry>& entry : state->Entries()) {
        if (!entry->IsComplete()) {
            // Only the time is moved. The pose follows when the component is next advanced, and
            // the result tells the caller whether there is anything to show.
            entry->trackTime = entry->AnimationEnd();
            hasMoved = true;
        }
    }
    return hasMoved;
}

void SkeletalAnimationExtensions::TrySetSlotColor(Skeleton& skeleton, std::string_view slotName, Engine::Color color)
{
    if (Engine::Slot* const slot = skeleton.FindSlot(slotName))
        slot->color = color;
}

void SkeletalAnimationExtensions::TryShowSlot(Skeleton& skeleton, std::string_view slotName, bool show)
{
    // Hiding replaces the colour of the slot, and showing sets it to white, so a tint from before
    // is not brought back.
    TrySetSlotColor(skeleton, slotName, show ? Engine::Color::White : Engine::Color::Clear);
}

std::vector<SkeletalEvent> SkeletalAnimationExtensions::GetEvents(
    AnimatedSkeleton& component, std::string_view animationName)
{
    const Engine::SkeletalAnimation* const animation = GetAnimation(component, animationName);
    return animation ? animation->events : std::vector<SkeletalEvent>();
}

float SkeletalAnimationExtensions::GetEventTime(
    AnimatedSkeleton& component, std::string_view animationName, std::string_view eventName)
{
    const std::vector<float> times = GetEventTimings(component, animationName, eventName);
    // Of several events with the same name, the one listed last counts: with times 0.5 and 1.5 in
    // that order the result is 1.5.
    return times.empty() ? NoEvent : times.back();
}

std::vector<float> SkeletalAnimationExtensions::GetEventTimings(
    AnimatedSkeleton& component, std::string_view animationName, std::string_view eventName)
{
    std::vector<float> times;
    for (const SkeletalEvent& event : GetEvents(component, animationName)) {
        if (event.name == eventName)
            times.push_back(event.time);
    }
    return times;
}

bool SkeletalAnimationExtensions::HasAnimation(AnimatedSkeleton& component, std::string_view animationName)
{
    return GetAnimation(component, animationName) != nullptr;
}

const Engine::SkeletalAnimation* SkeletalAnimationExtensions::GetAnimation(
    AnimatedSkeleton& component, std::string_view animationName)
{
    const Ref<Skeleton> skeleton = component.GetSkeleton();
    return skeleton ? skeleton->Data()->FindAnimation(animationName) : nullptr;
}

std::string SkeletalAnimationExtensions::GetRandomStartOfLoopEventName(
    AnimatedSkeleton& component, std::string_view animationName)
{
    std::vector<std::string> names;
    for (const SkeletalEvent& event : GetEvents(component, animationName)) {
        // Case is ignored only for the test. The name is returned as it is written, because
        // GetEventTimings compares it exactly.
        if (Text::ToLower(event.name).ends_with("start"))
            names.push_back(event.name);
    }
    // Taking the first after a shuffle is the random choice.
    CollectionExtensions::Shuffle(names);
    return names.empty() ? std::string() : names.front();
}

std::string SkeletalAnimationExtensions::GetEndOfLoopEventName(AnimatedSkeleton& component,
    std::string_view animationName, std::string_view startOfLoopName, bool getRandomIfMultiple)
{
    if (startOfLoopName.empty()) {
        Engine::Log::Error(
            "SkeletalAnimationExtensions::GetEndOfLoopEventName - The start event name supplied is not valid.");
        return {};
    }
    const std::string stem = Text::Replace(startOfLoopName, "start", "");
    std::vector<std::string> names;
    for (const SkeletalEvent& event : GetEvents(component, animationName)) {
        const std::string name = Text::ToLower(event.name);
        // For "idle_start" the stem is "idle_", which finds "idle_end". The name "start" alone
        // leaves an empty stem, which is in every name, so each event with "end" in it counts.
        if (name.find(stem) != std::string::npos && name.find("end") != std::string::npos)
            names.push_back(event.name);
    }
    // Without the shuffle the first match in the order of the events is taken, the same one each
    // time.
    if (getRandomIfMultiple)
        CollectionExtensions::Shuffle(names);
    return names.empty() ? std::string() : names.front();
}

float SkeletalAnimationExtensions::PlayStartingFromEvent(
    AnimatedSkeleton& component, std::string_view animationName, std::string_view startEvent)
{
    const float time = GetEventTime(component, animationName, startEvent);
    // A missing event is logged and nothing is played. The 0 returned then can't be told from an
    // event at the very start.
    if (!IsFound(time, "startEvent", startEvent, animationName))
        return 0.0f;
    PlayAnimation(component, 0, animationName, false, true)->trackTime = time;
    // PlayAnimation has already posed the beginning, so a second advance by zero is needed to show
    // the pose at the event.
    component.Advance(0.0f);
    return time;
}

Routine SkeletalAnimationExtensions::PlayUntilEvent(
    Handle<AnimatedSkeleton> component, std::string animationName, std::string eventName)
{
    if (const Ref<TrackEntry> entry = component ? PlayAnimation(*component, 0, animationName, false, true) : nullptr)
        co_yield WaitForEventOf(entry, eventName);
}

Routine SkeletalAnimationExtensions::PlayUntilEnd(Handle<AnimatedSkeleton> component, std::string animationName)
{
    // Waits for the length of the animation and doesn't look at the entry again, so replacing the
    // animation doesn't end the wait early. WaitForEnd follows the entry itself.
    if (const Ref<TrackEntry> entry = component ? PlayAnimation(*component, 0, animationName, false, true) : nullptr)
        co_yield Fibers::Fiber::Wait(entry->Animation().duration);
}

Routine SkeletalAnimationExtensions::WaitForEnd(Ref<TrackEntry> entry)
{
    if (!entry)
        co_return;
    // A looping entry that has already been through a round still waits here, until it next
    // reports a completed one.
    bool isCompleted = entry->IsComplete() && !entry->Loops(); // It won't say so again.
    const Subscription listener = entry->Completed().Subscribe([&] { isCompleted = true; });
    while (!isCompleted && !entry->HasLeft())
        co_yield NextFrame;
}

Routine SkeletalAnimationExtensions::WaitForEvent(Handle<AnimatedSkeleton> component, std::string eventName)
{
    // The entry is chosen once, when the routine starts. An animation that replaces it later is
    // not listened to; the wait ends instead.
    if (const Ref<TrackEntry> entry = component ? CurrentEntry(*component) : nullptr)
        co_yield WaitForEventOf(entry, eventName);
}

Routine SkeletalAnimationExtensions::WaitUntilEvent(Handle<AnimatedSkeleton> component, std::string animationName,
    std::string eventName, std::function<void(float)> duration)
{
    if (!component)
        co_return;
    // Goes by the time of the event and not by its arrival, so a track that is already past it
    // ends the wait at once.
    const float time = GetEventTime(*component, animationName, eventName);
    const Ref<TrackEntry> entry = CurrentEntry(*component);
    if (!IsFound(time, "startEvent", eventName, animationName) || !entry)
        co_return;
    // The time still to go, in seconds of the track: an event at 2 with the track at 0.5 gives
    // 1.5. It is negative when the event has passed.
    if (duration)
        duration(time - entry->trackTime);
    while (entry->trackTime < time && !entry->HasLeft())
        co_yield NextFrame;
}

Routine SkeletalAnimationExtensions::PlayTimeline(Handle<AnimatedSkeleton> component, std::string animationName,
    std::string startEvent, std::string endEvent, float duration, float repeatCount, Engine::Curve animationCurve)
{
    if (!component)
        co_return;
    const float start = GetEventTime(*component, animationName, startEvent);
    const float end = GetEventTime(*component, animationName, endEvent);
    // The end is only checked, and logged, once the start was found.
    if (IsFound(start, "startEvent", startEvent, animationName) && IsFound(end, "endEvent", endEvent, animationName))
        co_yield PlayTimeline(component, animationName, start, end, duration, repeatCount, animationCurve);
}

Routine SkeletalAnimationExtensions::PlayTimeline(Handle<AnimatedSkeleton> component, std::string animationName,
    float startTime, float endTime, float duration, float repeatCount, Engine::Curve animationCurve)
{
    const Ref<TrackEntry> entry = component ? PlayAnimation(*component, 0, animationName, true, true) : nullptr;
    if (!entry)
        co_return;
    float time = startTime;
    // Sets the time again before each pose, so what the track's own progress added is overwritten.
    // The animation below only changes `time`, which this listener reads by reference.
    const Subscription driver = component->UpdatingLocalPose().Subscribe([&] { entry->trackTime = time; });
    float round = 0.0f;
    co_yield FiberAnimation::Animate(duration, animationCurve, [&](float progress) {
        const float rounds = repeatCount * progress;
        // From 1 to 3 with two repeats, a progress of 0.75 makes 1.5 rounds, and the half round
        // gives the time 2. A single round takes the progress as it is, since Repeat would turn
        // the final 1 into 0 and jump back to the start.
        time = Engine::LerpFree(startTime, endTime, repeatCount <= 1.0f ? progress : Engine::Repeat(rounds, 1.0f));
        // True in the frame in which a new round begins: going from 0.9 to 1.1 rounds lifts the
        // whole number from 0 to 1. The exchange stands first so that `round` is updated in each
        // step. Reaching the full count is the end and not another round.
        const bool beginsAnew = std::floor(rounds) > std::exchange(round, std::floor(rounds)) && rounds < repeatCount;
        // A timeline that runs backwards has no range to wrap in; there the listener's setting of
        // the time is enough.
        if (beginsAnew && endTime > startTime)
            entry->WrapAround(startTime, endTime, time);
    });
}

Routine SkeletalAnimationExtensions::PlayLoopBetweenEvents(Handle<AnimatedSkeleton> component,
    std::string animationName, std::string startEvent, std::string endEvent, float duration)
{
    if (!component)
        co_return;
    const float start = GetEventTime(*component, animationName, startEvent);
    // The same name for both events would make a range of no length. It is treated as a missing
    // end, so it is logged and nothing is played.
    const float end = endEvent == startEvent ? NoEvent : GetEventTime(*component, animationName, endEvent);
    if (!IsFound(start, "startEvent", startEvent, animationName) || !IsFound(end, "endEvent", endEvent, animationName))
        co_return;

    // An animation that is already on is kept and only moved to the start event, instead of being
    // set anew.
    const Ref<TrackEntry> entry = component->AnimationName() == animationName
        ? CurrentEntry(*component)
        : PlayAnimation(*component, 0, animationName, true, true);
    entry->trackTime = start;
    component->Advance(0.0f);
    // By value: whoever hears of the end event may end this routine.
    const Subscription looper =
        component->UpdatingLocalPose().Subscribe([entry, start, end] { KeepBetween(*entry, start, end); });

    // The looping itself happens in the listener; this only keeps the routine, and with it the
    // listener, alive. A duration of zero or less has no limit, so the routine then lasts until it
    // is ended from outside or the handle loses its component.
    for (float left = duration; component && (duration <= 0.0f || left > 0.0f);) {
        left -= Engine::Clock::FrameTime();
        co_yield NextFrame;
    }
}

} // namespace KorvaneModules::Skeletal
