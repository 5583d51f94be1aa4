#pragma once

#include "engine/core/Handle.h"
#include "fibers/Routine.h"

#include <functional>

namespace Engine {
class TimelinePlayer;
}

namespace TimelineAdditions {

/// Timelines as routines: they run on the caller's fiber, and stand still when that ends. As soon as `skip` holds they
/// jump to where they were going. A player that is destroyed meanwhile ends them.
class PlayableDirectorExtensions {
public:
    /// From the beginning to the end.
    static Fibers::Routine PlayAndWait(
        Engine::Handle<Engine::TimelinePlayer> director, std::function<bool()> skip = nullptr);
    /// From the end to the beginning, without sounds and markers.
    static Fibers::Routine PlayReverseAndWait(
        Engine::Handle<Engine::TimelinePlayer> director, std::function<bool()> skip = nullptr);
};

} // namespace TimelineAdditions
