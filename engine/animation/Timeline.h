#pragma once

#include "engine/animation/Track.h"
#include "engine/core/Ref.h"
#include "engine/resources/DataAsset.h"

#include <optional>
#include <vector>

namespace Engine {

/// What some objects do over time. A `TimelinePlayer` plays it, or an `Animator` as one of its states.
class Timeline final : public DataAsset {
public:
    std::vector<Ref<Track>> tracks;
    /// Seconds; unless set, until the last track ends.
    std::optional<float> duration;
    /// Begins again at its end, unless it is evaluated by hand.
    bool loops = false;

    float Duration() const;

    static void Describe(TypeDescription<Timeline>& type);
};

} // namespace Engine
