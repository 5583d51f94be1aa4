#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client {

class GroundPlane;

/// On a trigger under a bird's feet: knows whether it stands on something.
class BirdGravityTrigger final : public Component {
public:
    /// The ground holds it also after it has left, until something that is neither ground nor thing comes or goes.
    bool IsGrounded() const;

    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

    static void Describe(TypeDescription<BirdGravityTrigger>& type);

private:
    /// Their colliders, each once: a perch that wakes is announced again, and leaves only once.
    OrderedSet<Handle<Engine::Collider>> physicalElementsInContact;
    Handle<GroundPlane> groundPlane;
};

} // namespace Client
