#pragma once

#include "engine/physics/Physics.h"
#include "foundation/EngineNames.h"

#include <optional>

namespace Engine {
class MeshCollider;
}

namespace Client {

/// Finds spots on the things of a level, for what wants to land there.
class BehavioralUtility {
public:
    /// The topmost surface over one of the things in the sphere, chosen by chance. None when there is no thing.
    static std::optional<Engine::RayHit> FindRandomColliderPoint(Vector3 center, float radius);
    /// The top of the nearest thing in the sphere that has a mesh as its collider.
    static std::optional<Vector3> FindAnySpot(Vector3 center, float radius);
    /// Its highest corner in the world, the first of equals. Without corners, where its object is.
    static Vector3 GetTopPosOfMeshCollider(const Engine::MeshCollider& collider);
};

} // namespace Client
