#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

/// The moving bodies inside a trigger. A body is inside as long as one of its colliders is.
class BodiesInside {
public:
    struct Entry {
        Handle<Engine::Body> body;
        uint32_t arrival = 0; // the body's count when it came in
        // Since it came in, counted by whoever pulls it: time, and the way that the trigger has gone.
        float seconds = 0.0f;
        float way = 0.0f;
        std::vector<Handle<Engine::Collider>> colliders;
    };

    /// The body that came in with the collider; none for kinematic ones. A collider may be reported more than once.
    Handle<Engine::Body> Enter(Engine::Collider& collider);
    void Leave(Engine::Collider& collider);
    /// In the order of coming in. Nobody reports what vanishes or is switched off, so it is sorted out here.
    std::vector<Entry>& Current();

private:
    std::vector<Entry> entries;
};

/// Accelerates a body towards a point for this step. At least half of the strength goes down, whatever the direction.
void PullDown(Engine::Body& body, Vector3 point, float strength);

} // namespace Client::Quarlow
