#pragma once

#include "engine/animation/Animated.h"

#include <optional>

namespace Engine {

/// Plays one timeline: by itself with the frames, or by hand with `SetTime` and `Evaluate`. Stops when it is disabled.
class TimelinePlayer final : public Animated {
public:
    Ref<Timeline> timeline;
    /// From the beginning, each time it is enabled.
    bool playOnEnable = false;

    /// Seconds; 0 without a timeline.
    float Duration() const;
    /// After the end it stays at or above the duration.
    float Time() const { return time; }
    /// Shows with the next evaluation.
    void SetTime(float seconds) { time = seconds; }
    /// Poses all tracks as of the present time; past the end the last pose holds. Sounds and markers come only when
    /// the time is later than at the evaluation before, with no `Stop` in between.
    void Evaluate();

    /// From the present time, or from the beginning when that is at the end. The first pose shows at once.
    void Play();
    void PlayFromStart();
    /// Time and pose stay.
    void Stop(); // NOLINT(bugprone-virtual-near-miss): nothing to do with `Step`
    bool IsPlaying() const { return isPlaying; }

    void Created() override { Bound(); }
    void Enabled() override;
    void Disabled() override;
    void Advance(float seconds) override;
    std::vector<std::string> Faults() const override { return FaultsOf(timeline); }

    static void Describe(TypeDescription<TimelinePlayer>& type);

private:
    /// Of the present timeline; none without one.
    Ref<BoundTimeline> Bound();

    Ref<BoundTimeline> bound;
    float time = 0.0f;
    std::optional<float> evaluatedAt;
    bool isPlaying = false;
};

} // namespace Engine
