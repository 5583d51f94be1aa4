#pragma once

#include "engine/animation/AnimatedSkeleton.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <functional>
#include <string>
#include <vector>

namespace KorvaneModules::Skeletal {

/// Plays, poses and waits for the animations of a skeleton. What takes no track number works on track 0; times are
/// seconds. An animation that the skeleton lacks has no events, and playing it logs an error and gives no entry.
class SkeletalAnimationExtensions {
public:
    using AnimatedSkeleton = Engine::AnimatedSkeleton;
    using Skeleton = Engine::Skeleton;
    using TrackEntry = Engine::TrackEntry;

    // With `forceUpdate` the pose is there within the call.
    static Ref<TrackEntry> PlayAnimation(
        AnimatedSkeleton& component, int track, std::string_view animationName, bool loop, bool forceUpdate);
    static Ref<TrackEntry> AddAnimationInQueue(AnimatedSkeleton& component, int track, std::string_view animationName,
        bool loop, float delay, bool forceUpdate);
    static Ref<TrackEntry> SetToAnimationTimeInstantly(
        AnimatedSkeleton& component, int track, std::string_view animationName, float time);
    static Ref<TrackEntry> SetToAnimationEndTimeInstantly(
        AnimatedSkeleton& component, int track, std::string_view animationName);
    static void ProgressAnimationBySeconds(AnimatedSkeleton& component, float seconds);
    static void SetToSetupPose(AnimatedSkeleton& component);
    static void PoseWithAnimation(Skeleton& skeleton, std::string_view animationName, float time, bool loop);
    /// Moves every entry to its end. True when at least one wasn't there yet.
    static bool FinishAnimations(AnimatedSkeleton& component);
    static void TrySetSlotColor(Skeleton& skeleton, std::string_view slotName, Engine::Color color);
    static void TryShowSlot(Skeleton& skeleton, std::string_view slotName, bool show);

    /// All events of the animation, in order of time; a name may come several times.
    static std::vector<Engine::SkeletalEvent> GetEvents(AnimatedSkeleton& component, std::string_view animationName);
    /// The time of the last event of that name; -1 without one.
    static float GetEventTime(AnimatedSkeleton& component, std::string_view animationName, std::string_view eventName);
    static std::vector<float> GetEventTimings(
        AnimatedSkeleton& component, std::string_view animationName, std::string_view eventName);
    static bool HasAnimation(AnimatedSkeleton& component, std::string_view animationName);
    static const Engine::SkeletalAnimation* GetAnimation(AnimatedSkeleton& component, std::string_view animationName);
    /// One of the events whose names end in "start"; empty without one.
    static std::string GetRandomStartOfLoopEventName(AnimatedSkeleton& component, std::string_view animationName);
    /// "jump_end" for "jump_start"; empty without one, and for a start name with capitals.
    static std::string GetEndOfLoopEventName(AnimatedSkeleton& component, std::string_view animationName,
        std::string_view startOfLoopName, bool getRandomIfMultiple);
    /// Gives the event's time; 0 when nothing was started.
    static float PlayStartingFromEvent(
        AnimatedSkeleton& component, std::string_view animationName, std::string_view startEvent);

    // A routine that waits on an entry also ends when that is replaced, or its skeleton is destroyed.
    static Fibers::Routine PlayUntilEvent(
        Handle<AnimatedSkeleton> component, std::string animationName, std::string eventName);
    static Fibers::Routine PlayUntilEnd(Handle<AnimatedSkeleton> component, std::string animationName);
    /// Of a loop: until the end of its round.
    static Fibers::Routine WaitForEnd(Ref<TrackEntry> entry);
    static Fibers::Routine WaitForEvent(Handle<AnimatedSkeleton> component, std::string eventName);
    /// First tells `duration` how long that will take, which is below 0 when the event is past.
    static Fibers::Routine WaitUntilEvent(Handle<AnimatedSkeleton> component, std::string animationName,
        std::string eventName, std::function<void(float)> duration);
    /// Drives the animation from one point to the other, `repeatCount` times within `duration`.
    static Fibers::Routine PlayTimeline(Handle<AnimatedSkeleton> component, std::string animationName,
        std::string startEvent, std::string endEvent, float duration, float repeatCount, Engine::Curve animationCurve);
    static Fibers::Routine PlayTimeline(Handle<AnimatedSkeleton> component, std::string animationName, float startTime,
        float endTime, float duration, float repeatCount, Engine::Curve animationCurve);
    /// Plays from one event to the other, over and over, for so many seconds; with 0 or less, until its fiber is ended.
    /// When the second event doesn't come after the first, the figure stands still.
    static Fibers::Routine PlayLoopBetweenEvents(Handle<AnimatedSkeleton> component, std::string animationName,
        std::string startEvent, std::string endEvent, float duration);
};

} // namespace KorvaneModules::Skeletal
