#pragma once

#include "engine/animation/Timeline.h"

namespace Engine {

/// The tracks of a timeline at work on their objects. What they call may stop or change their player, so that one
/// holds it for the length of each call.
class BoundTimeline {
public:
    explicit BoundTimeline(Ref<Timeline> timeline);

    void Add(Ref<Track> track, std::unique_ptr<BoundTrack> bound);
    const Ref<Timeline>& GetTimeline() const { return timeline; }
    float Duration() const { return duration; }

    void Rest();
    /// Times outside the timeline count as its ends.
    void Apply(float time, std::optional<float> cameFrom, float weight);
    /// Where time arrives when it runs on: in a timeline that loops, round the end.
    float TimeAfter(float time, float seconds) const;
    /// Applies what lies on that way.
    void Run(float time, float seconds, float weight, bool withCues);
    void Stop();

private:
    struct Entry {
        Ref<Track> track;
        std::unique_ptr<BoundTrack> bound;
    };

    /// In the track's own seconds.
    float TimeOf(const Track& track, float time) const;

    const Ref<Timeline> timeline;
    const float duration;
    std::vector<Entry> entries;
};

} // namespace Engine
