#pragma once

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/math/Vector3.h"
#include "level/records/Coord.h"

namespace Creatures {

/// A place or a way without its height.
inline Engine::Vector3 OnTheGround(Engine::Vector3 point)
{
    return {point.x, 0.0f, point.z};
}

/// To the left or right by chance, within a cone that is so many degrees wide.
inline Engine::Vector3 TurnedWithinCone(Engine::Vector3 direction, float degrees)
{
    return Engine::Quaternion::Euler(0.0f, Engine::Random::Range(-degrees * 0.5f, degrees * 0.5f), 0.0f) * direction;
}

/// The cell that a creature flees to when it aims at a point. Rounded, so not always the one under the point.
inline KorvaneModules::Quarlow::Coord CellAimedAt(Engine::Vector3 point)
{
    return {Engine::RoundToInt(point.x), Engine::RoundToInt(point.z)};
}

} // namespace Creatures
