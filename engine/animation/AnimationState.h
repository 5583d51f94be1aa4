#pragma once

#include "engine/animation/SkeletonData.h"
#include "engine/core/Event.h"

#include <deque>
#include <map>

namespace Engine {

class Skeleton;

/// One playing of an animation on a track. Whoever holds it may do so after its end.
class TrackEntry {
public:
    TrackEntry(Ref<SkeletonData> data, const SkeletalAnimation& animation, bool loops);

    /// Seconds since it began, over all rounds.
    float trackTime = 0.0f;
    float timeScale = 1.0f;

    const SkeletalAnimation& Animation() const { return animation; }
    float AnimationEnd() const { return animation.duration; }
    bool Loops() const { return loops; }
    /// It has been at its end at least once.
    bool IsComplete() const { return trackTime >= AnimationEnd(); }
    /// It was replaced or cleared, or its skeleton has gone: it will tell of nothing more.
    bool HasLeft() const { return hasLeft; }

    // Both come when time has run forward across them; of several rounds at once, only those of the last.
    Event<const SkeletalEvent&>& EventReached() { return eventReached; }
    Event<>& Completed() { return completed; }

    /// For one who plays a stretch over and over: tells listeners of what was left until `end`, and goes on at `time`
    /// as if it had come there from `start`.
    void WrapAround(float start, float end, float time);

private:
    friend class AnimationState;

    void Notify();
    /// Tells listeners of the events that lie after `from` and no later than `until`, in the round that begins at
    /// `begin`.
    void NotifyOfRound(float begin, float from, float until);
    /// The track time at which what plays now is over.
    float EndOfRound() const;

    Ref<SkeletonData> data; // keeps `animation`
    const SkeletalAnimation& animation;
    bool loops;
    bool hasLeft = false;
    float notifiedUntil = 0.0f;
    float takesOverAt = 0.0f; // while queued: a track time of the entry before it
    Event<const SkeletalEvent&> eventReached;
    Event<> completed;
};

/// What a skeleton plays, on numbered tracks. Nothing is blended: where two tracks key one thing, the higher one holds.
class AnimationState {
public:
    explicit AnimationState(Ref<SkeletonData> data);
    ~AnimationState();
    AnimationState(const AnimationState&) = delete;

    const Ref<SkeletonData>& Data() const { return data; }

    /// In place of what plays and waits there. An unknown name is logged, changes nothing and gives none.
    Ref<TrackEntry> SetAnimation(int track, std::string_view name, bool loops);
    /// `delay` seconds after the last one on the track has come to its end, or to that of its present round.
    Ref<TrackEntry> AddAnimation(int track, std::string_view name, bool loops, float delay);
    /// The pose stays.
    void ClearTrack(int track);
    void ClearTracks();
    /// None when nothing plays there.
    Ref<TrackEntry> Current(int track) const;
    /// What plays, from the lowest track up.
    std::vector<Ref<TrackEntry>> Entries() const;

    /// Only moves the track times on.
    void Update(float seconds);
    /// Tells listeners what time has passed, lets queued entries take over, and poses the skeleton.
    void Apply(Skeleton& skeleton);

private:
    Ref<TrackEntry> MakeEntry(std::string_view name, bool loops) const;
    /// Whether the next entry has taken over.
    bool MoveOn(int track);

    Ref<SkeletonData> data;
    std::map<int, std::deque<Ref<TrackEntry>>> tracks; // the first of each plays
};

} // namespace Engine
