#pragma once

#include "engine/physics/internal/States.h"

#include <BulletCollision/CollisionShapes/btConvexShape.h>

namespace Engine {

/// Thinner things than this have no inside to push out of.
inline constexpr float ThinnestForm = 1e-3f;

/// A form in the middle of `center`, which is in the object's own, unscaled space.
std::unique_ptr<Collider::Shape> MakeConvexShape(
    std::unique_ptr<btCollisionShape> form, Vector3 center, Vector3 worldScale, float volume);

} // namespace Engine
