/*
 * Plays one queue of animations per track and poses a skeleton with the entries at the front.
 * Update only moves their times on. Apply then lets each raise the events it has passed, puts the
 * next in its place when that is due, and poses in ascending order of tracks. Listeners may change
 * tracks meanwhile, so an entry that is taken out is marked with hasLeft and raises nothing more.
 */
#include "engine/animation/AnimationState.h"

#include "engine/animation/Skeleton.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

// An animation of zero duration doesn't loop, whatever was asked for, as looping entries divide by
// their length.
TrackEntry::TrackEntry(Ref<SkeletonData> data, const SkeletalAnimation& animation, bool loops)
    : data(std::move(data))
    , animation(animation)
    , loops(loops && animation.duration > 0.0f)
{
}

// With length 2, a looping entry at 3.5 gives 4, and one at exactly 4 gives 6. Without looping it
// is the length, or the track time once that is past it.
float TrackEntry::EndOfRound() const
{
    const float length = AnimationEnd();
    return loops ? (std::floor(std::max(trackTime, 0.0f) / length) + 1.0f) * length : std::max(trackTime, length);
}

void TrackEntry::Notify()
{
    const float length = AnimationEnd();
    const float until = std::max(trackTime, 0.0f);
    // The mark moves before any event is raised, so a listener that advances the skeleton doesn't
    // get the same ones again.
    float from = std::exchange(notifiedUntil, until);
    if (!(until > from))
        return;
    // A long step raises one round's worth at most: with length 2, a step from 1 to 9 counts from
    // 7 and completes once, at 8.
    if (loops)
        from = std::max(from, until - length);

    // At most one length is left, so it touches two rounds at most: 1.5 to 2.5 at length 2 needs
    // those that begin at 0 and 2.
    const float firstRound = loops ? std::floor(from / length) * length : 0.0f;
    NotifyOfRound(firstRound, from, until);
    if (loops)
        NotifyOfRound(firstRound + length, from, until);
}

void TrackEntry::NotifyOfRound(float begin, float from, float until)
{
    // What lies at 0 comes with the first step forward, so that one who has just set the animation can still listen.
    const auto wasPassed = [&](float time) { return (time > from || from == 0.0f) && time <= until; };
    for (const SkeletalEvent& event : animation.events) {
        if (!hasLeft && wasPassed(begin + event.time))
            eventReached.Raise(event);
    }
    if (!hasLeft && wasPassed(begin + AnimationEnd()))
        completed.Raise();
}

// Raises what is left up to `end`, with the mark already set back for the stretch from `start`. It
// lies a hair below `start`, so an event exactly there still counts as passed; at 0 it stays 0,
// which wasPassed allows for.
void TrackEntry::WrapAround(float start, float end, float time)
{
    // Both are set first: a listener may advance the skeleton.
    const float from = std::exchange(notifiedUntil, std::nextafter(start, 0.0f));
    trackTime = time;
    NotifyOfRound(0.0f, from, end);
}

AnimationState::AnimationState(Ref<SkeletonData> data)
    : data(std::move(data))
{
}

AnimationState::~AnimationState()
{
    ClearTracks();
}

Ref<TrackEntry> AnimationState::MakeEntry(std::string_view name, bool loops) const
{
    if (const SkeletalAnimation* const animation = data->FindAnimation(name))
        return MakeRef<TrackEntry>(data, *animation, loops);
    Log::Error("The skeleton {} has no animation \"{}\"", data->Name(), name);
    return nullptr;
}

Ref<TrackEntry> AnimationState::SetAnimation(int track, std::string_view name, bool loops)
{
    // Made before the track is cleared, so an unknown name leaves what is playing alone.
    Ref<TrackEntry> entry = MakeEntry(name, loops);
    if (entry) {
        ClearTrack(track);
        tracks[track].push_back(entry);
    }
    return entry;
}

Ref<TrackEntry> AnimationState::AddAnimation(int track, std::string_view name, bool loops, float delay)
{
    Ref<TrackEntry> entry = MakeEntry(name, loops);
    if (!entry)
        return nullptr;
    std::deque<Ref<TrackEntry>>& queue = tracks[track];
    // On an empty track the delay becomes time below zero, during which Apply shows the first
    // pose. Otherwise the start is measured on the previous entry's time: a round that ends at 4
    // and a delay of 0.25 give 4.25.
    if (queue.empty())
        entry->trackTime -= std::max(delay, 0.0f);
    else
        entry->takesOverAt = queue.back()->EndOfRound() + delay;
    queue.push_back(entry);
    return entry;
}

void AnimationState::ClearTrack(int track)
{
    if (const auto cleared = tracks.extract(track)) {
        for (const Ref<TrackEntry>& entry : cleared.mapped())
            entry->hasLeft = true;
    }
}

void AnimationState::ClearTracks()
{
    while (!tracks.empty())
        ClearTrack(tracks.begin()->first);
}

Ref<TrackEntry> AnimationState::Current(int track) const
{
    const auto found = tracks.find(track);
    // A track in the map has at least one entry: clearing removes the whole queue, and MoveOn pops
    // only when another follows.
    return found == tracks.end() ? nullptr : found->second.front();
}

std::vector<Ref<TrackEntry>> AnimationState::Entries() const
{
    std::vector<Ref<TrackEntry>> entries;
    for (const auto& [track, queue] : tracks)
        entries.push_back(queue.front());
    return entries;
}

void AnimationState::Update(float seconds)
{
    for (const auto& [track, queue] : tracks)
        queue.front()->trackTime += seconds * queue.front()->timeScale;
}

bool AnimationState::MoveOn(int track)
{
    const Ref<TrackEntry> entry = Current(track);
    if (!entry)
        return false;
    entry->Notify();
    if (entry->hasLeft) // A listener has set another.
        return false;
    // Looked up only after Notify, whose listeners may have changed the tracks.
    std::deque<Ref<TrackEntry>>& queue = tracks.at(track);
    if (queue.size() < 2 || entry->trackTime < queue[1]->takesOverAt)
        return false;
    entry->hasLeft = true;
    queue.pop_front();
    // The overshoot carries over: due at 4 and reached at 4.1, the next entry begins 0.1 further
    // on.
    queue.front()->trackTime += entry->trackTime - queue.front()->takesOverAt;
    return true;
}

void AnimationState::Apply(Skeleton& skeleton)
{
    // Listeners may change any track, so each is looked up anew.
    for (auto next = tracks.begin(); next != tracks.end();) {
        const int track = next->first;
        // Repeats because one long step may use up several short entries, each with its own
        // events.
        while (MoveOn(track)) { }
        next = tracks.upper_bound(track);
    }
    for (const Ref<TrackEntry>& entry : Entries())
        skeleton.Pose(entry->Animation(), std::max(entry->trackTime, 0.0f), entry->Loops());
}

} // namespace Engine
