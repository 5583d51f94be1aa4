#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

/// Sits on a trigger of the hole and knows the walls that the hole touches.
class HoleMoveCollider final : public Component {
public:
    /// Index of the walls' layer.
    int collisionLayer = 0;

    bool IsColliding() const;
    /// The nearest point of each touched wall, in the order of touching.
    const std::vector<Vector3>& GetCollisionPoints();

    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

    static void Describe(TypeDescription<HoleMoveCollider>& type);

private:
    OrderedSet<Handle<Engine::Collider>> collidingObjects;
    std::vector<Vector3> collisionPoints;
};

} // namespace Client::Quarlow
