#pragma once

#include "engine/math/Quaternion.h"

#include <optional>

namespace Engine {

class Collider;

/// How two colliders stand in each other.
struct Penetration {
    /// Where the first has to go to come free; length 1.
    Vector3 direction;
    float depth = 0.0f;

    /// With their objects at these places, apart from the simulation and whatever their layers say. None when they are
    /// free of each other, and for two meshes that aren't convex.
    static std::optional<Penetration> Between(const Collider& a, Vector3 positionA, Quaternion rotationA,
        const Collider& b, Vector3 positionB, Quaternion rotationB);
    /// Where they are.
    static std::optional<Penetration> Between(const Collider& a, const Collider& b);
};

} // namespace Engine
