/*
 * Measures how near the hole's edge is to a creature and in which direction the hole lies. The
 * distance tests all end in the static one, and the 2D form only flattens the creature's position
 * first. The hole's position, and for distances its size, is read anew on each call, so the
 * answers follow a hole that moves and grows.
 */
#include "content/creatures/HoleProximity.h"

#include "content/creatures/internal/OnTheGround.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"

#include <cmath>

namespace Code::Client::Quarlow {

using Creatures::OnTheGround;

bool HoleProximity::IsWithinDistanceOfHole(
    KorvaneModules::Quarlow::ILevelPlayServices& level, Vector3 position, float distance)
{
    // The size is a diameter: with size 3 and distance 0.5 the limit is 2 from the middle.
    const float radius = level.HoleSizeProgression().CurrentSize() * 0.5f;
    return Distance(position, OnTheGround(level.Hole().WorldPosition())) < radius + distance;
}

bool HoleProximity::IsWithinDistanceOfHole(float distance) const
{
    return IsWithinDistanceOfHole(Services(), GetTransform().Position(), distance);
}

bool HoleProximity::IsWithinDistanceOfHole2D(float distance) const
{
    return IsWithinDistanceOfHole(Services(), OnTheGround(GetTransform().Position()), distance);
}

bool HoleProximity::IsHoleInViewOfTransform(const Transform& origin, float fieldOfViewDegrees) const
{
    // Flattened, so a difference in height doesn't narrow the view. A field of 90 degrees reaches
    // 45 to either side.
    const Vector3 direction = OnTheGround(Services().Hole().WorldPosition() - origin.Position()).Normalized();
    return AngleBetween(direction, origin.Forward()) <= fieldOfViewDegrees * 0.5f;
}

float HoleProximity::AngleToHole(Vector3 worldPos) const
{
    const Vector3 way = Services().Hole().WorldPosition() - worldPos;
    return std::atan2(way.x, way.z) * Engine::RadiansToDegrees;
}

void HoleProximity::Describe(TypeDescription<HoleProximity>& type)
{
    type.Is<ElementComponent>().Stored<&HoleProximity::proximityDistance>("proximityDistance");
}

} // namespace Code::Client::Quarlow
