#pragma once

#include "engine/core/Event.h"

namespace Engine {

/// The stretches of a frame, in their order. `Steps` and `Physics` come once for each physics step.
enum class FramePhase {
    Input, // with what other threads have posted
    Steps,
    Physics,
    Updates,
    Effects, // timelines, particles and sound
    LateUpdates,
    Layout,
    Drawing,
    CleanUp,
};

/// For whoever wants to know where a frame's time goes, and brings the clock.
class FramePhases {
public:
    static Event<FramePhase>& Ended();
};

} // namespace Engine
