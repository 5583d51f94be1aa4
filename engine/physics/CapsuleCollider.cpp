/*
 * Builds a capsule along one of three axes. Its height counts both round ends, while the physics
 * library wants only the straight part between them, so MakeShape scales the measures first and
 * then takes the ends off.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/physics/internal/Shapes.h"
#include "engine/types/TypeDescription.h"

#include <BulletCollision/CollisionShapes/btCapsuleShape.h>

#include <algorithm>
#include <cmath>

namespace Engine {

void CapsuleCollider::SetCenter(Vector3 value)
{
    if (IsSame(center, value))
        return;
    center = value;
    MarkReshaped();
}

void CapsuleCollider::SetRadius(float value)
{
    if (IsSame(radius, value))
        return;
    radius = value;
    MarkReshaped();
}

void CapsuleCollider::SetHeight(float value)
{
    if (IsSame(height, value))
        return;
    height = value;
    MarkReshaped();
}

Box CapsuleCollider::LocalBox() const
{
    // A height below twice the radius leaves a ball, so the long half never falls below the
    // radius: height 0.6 and radius 0.5 give 0.5 on each axis.
    const float half = std::max(height * 0.5f, radius);
    return {center,
        {direction == Axis::X ? half : radius, direction == Axis::Y ? half : radius,
            direction == Axis::Z ? half : radius}};
}

std::shared_ptr<const Collider::Shape> CapsuleCollider::MakeShape(Vector3 worldScale) const
{
    const Vector3 scale = {std::abs(worldScale.x), std::abs(worldScale.y), std::abs(worldScale.z)};
    const float along = direction == Axis::X ? scale.x : direction == Axis::Y ? scale.y : scale.z;
    // The cross section has to stay a circle, so under uneven scale the larger of the two sideways
    // scales counts.
    const float across = direction == Axis::X ? std::max(scale.y, scale.z)
        : direction == Axis::Y                ? std::max(scale.x, scale.z)
                                              : std::max(scale.x, scale.y);
    const float scaledRadius = std::max(std::abs(radius) * across, ThinnestForm);
    // Height 2 and radius 0.5 leave 2 - 1 = 1 straight. A sideways scale of 3 makes the radius
    // 1.5, the ends alone are 3 long, and the straight part stops at 0 instead of going negative.
    const float straight = std::max(std::abs(height) * along - 2.0f * scaledRadius, 0.0f);

    std::unique_ptr<btCollisionShape> form;
    if (direction == Axis::X)
        form = std::make_unique<btCapsuleShapeX>(scaledRadius, straight);
    else if (direction == Axis::Y)
        form = std::make_unique<btCapsuleShape>(scaledRadius, straight);
    else
        form = std::make_unique<btCapsuleShapeZ>(scaledRadius, straight);
    // A cylinder and two half balls: radius 0.5 with 1 straight gives about 1.31.
    const float volume = 3.14159f * scaledRadius * scaledRadius * (straight + 1.33333f * scaledRadius);
    return MakeConvexShape(std::move(form), center, worldScale, volume);
}

void Describe(TypeDescription<Axis>& type)
{
    type.Value(Axis::X, "X").Value(Axis::Y, "Y").Value(Axis::Z, "Z");
}

void CapsuleCollider::Describe(TypeDescription<CapsuleCollider>& type)
{
    type.Is<Collider>()
        .Stored<&CapsuleCollider::center>("center")
        .Stored<&CapsuleCollider::radius>("radius")
        .Stored<&CapsuleCollider::height>("height")
        .Stored<&CapsuleCollider::direction>("direction");
}

} // namespace Engine
