#pragma once

#include "engine/math/Curve.h"
#include "fibers/Routine.h"
#include "level/world/ElementComponent.h"

namespace Engine {
class Particles;
}

namespace Creatures {

/// How a creature goes down. It doesn't fall: it is drawn to the hole's middle, wherever the hole goes meanwhile.
struct Swallowing {
    float duration = 1.0f; // seconds
    /// Share of the way to the middle, and height in the world; both are stretched to the duration.
    Engine::Curve collectCurve;
    Engine::Curve downCurve;
    /// Degrees by which it turns meanwhile.
    Engine::Vector3 rotation = {};
    /// Comes out of the hole after `featherDelay` seconds; may be none.
    Engine::Ref<Engine::Particles> feathers = {};
    float featherDelay = 0.0f;
};

/// It counts, and is destroyed.
void Collect(::Code::Client::Quarlow::ElementComponent& creature);

/// Ends with the creature collected and destroyed. For the creature's own fiber, which ends with it.
Fibers::Routine BeSwallowed(Engine::Handle<::Code::Client::Quarlow::ElementComponent> creature, Swallowing how);

} // namespace Creatures
