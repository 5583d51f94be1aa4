#include "engine/animation/internal/BoundTimeline.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

BoundTimeline::BoundTimeline(Ref<Timeline> timeline)
    : timeline(std::move(timeline))
    , duration(this->timeline->Duration())
{
}

void BoundTimeline::Add(Ref<Track> track, std::unique_ptr<BoundTrack> bound)
{
    entries.push_back({std::move(track), std::move(bound)});
}

void BoundTimeline::Rest()
{
    for (const Entry& entry : entries)
        entry.bound->Rest();
}

float BoundTimeline::TimeOf(const Track& track, float time) const
{
    const float own = std::clamp(time, 0.0f, duration) - track.start;
    // Rounding must not keep a track a hair short of its end when the timeline has passed it.
    const bool isOver = std::min(time, duration) >= track.start + track.Length();
    return isOver ? std::max(own, track.Length()) : own;
}

void BoundTimeline::Apply(float time, std::optional<float> cameFrom, float weight)
{
    const bool runsForward = cameFrom && *cameFrom < time;
    for (const Entry& entry : entries) {
        TrackMoment moment{TimeOf(*entry.track, time), std::nullopt, weight, time >= duration};
        // Standing at 0 is standing before everything: what begins there does so when time moves on.
        if (runsForward)
            moment.cameFrom = *cameFrom > 0.0f ? TimeOf(*entry.track, *cameFrom) : std::numeric_limits<float>::lowest();
        entry.bound->Apply(moment);
    }
}

float BoundTimeline::TimeAfter(float time, float seconds) const
{
    return timeline->loops && duration > 0.0f ? std::fmod(time + seconds, duration) : time + seconds;
}

void BoundTimeline::Run(float time, float seconds, float weight, bool withCues)
{
    const auto from = [withCues](float start) { return withCues ? std::optional(start) : std::nullopt; };
    const float arrival = TimeAfter(time, seconds);
    const bool wraps = arrival < time + seconds;
    if (wraps) {
        Apply(duration, from(time), 0.0f); // What lies before the end happens, without a share in the pose.
        Stop();
    }
    Apply(arrival, from(wraps ? 0.0f : time), weight);
}

void BoundTimeline::Stop()
{
    for (const Entry& entry : entries)
        entry.bound->Stop();
}

} // namespace Engine
