#pragma once

#include "engine/math/Vector3.h"

#include <cmath>
#include <optional>

namespace Engine {

/// A flat cut through space: all points whose way along the normal from the origin is `-distance`.
struct Plane {
    Vector3 normal = Vector3::Up;
    float distance = 0.0f;

    static Plane Through(Vector3 point, Vector3 normal)
    {
        const Vector3 unit = normal.Normalized();
        return {unit, -Dot(unit, point)};
    }

    /// Negative behind the plane.
    float DistanceTo(Vector3 point) const { return Dot(normal, point) + distance; }
    /// How far along the ray the plane is hit, in lengths of `direction`; none when the ray runs beside or away from
    /// it.
    std::optional<float> Hit(Vector3 origin, Vector3 direction) const
    {
        const float approach = -Dot(normal, direction);
        const float way = DistanceTo(origin) / approach;
        return std::isfinite(way) && way >= 0.0f ? std::optional(way) : std::nullopt;
    }
};

} // namespace Engine
