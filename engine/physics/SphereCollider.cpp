/*
 * Gives a ball collider its form in the physics library. The setters mark the collider as reshaped
 * only when the value differs, and MakeShape turns radius, centre and world scale into a shape.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/physics/internal/Shapes.h"
#include "engine/types/TypeDescription.h"

#include <BulletCollision/CollisionShapes/btSphereShape.h>

#include <algorithm>
#include <cmath>

namespace Engine {

void SphereCollider::SetCenter(Vector3 value)
{
    if (IsSame(center, value))
        return;
    center = value;
    MarkReshaped();
}

void SphereCollider::SetRadius(float value)
{
    if (IsSame(radius, value))
        return;
    radius = value;
    MarkReshaped();
}

Box SphereCollider::LocalBox() const
{
    return {center, Vector3::One * radius};
}

std::shared_ptr<const Collider::Shape> SphereCollider::MakeShape(Vector3 worldScale) const
{
    const float scale = std::max({std::abs(worldScale.x), std::abs(worldScale.y), std::abs(worldScale.z)});
    // A radius of 0.5 under the scale (1, -3, 2) becomes 1.5; a radius or scale of zero still
    // leaves ThinnestForm.
    const float scaled = std::max(std::abs(radius) * scale, ThinnestForm);
    // 4.18879 is 4/3 of pi: the ball's volume after scaling.
    return MakeConvexShape(
        std::make_unique<btSphereShape>(scaled), center, worldScale, 4.18879f * scaled * scaled * scaled);
}

void SphereCollider::Describe(TypeDescription<SphereCollider>& type)
{
    type.Is<Collider>().Stored<&SphereCollider::center>("center").Stored<&SphereCollider::radius>("radius");
}

} // namespace Engine
