/*
 * Works on an axis-aligned box kept as a center and half sizes: growing goes by way of the
 * corners, while the tests compare distances from the center, so touching faces count as inside.
 */
#include "engine/math/Box.h"

#include <cmath>

namespace Engine {

void Box::Encapsulate(Vector3 point)
{
    *this = FromMinMax(Engine::Min(Min(), point), Engine::Max(Max(), point));
}

void Box::Encapsulate(const Box& other)
{
    *this = FromMinMax(Engine::Min(Min(), other.Min()), Engine::Max(Max(), other.Max()));
}

bool Box::Contains(Vector3 point) const
{
    const Vector3 off = point - center;
    return std::abs(off.x) <= extents.x && std::abs(off.y) <= extents.y && std::abs(off.z) <= extents.z;
}

bool Box::Intersects(const Box& other) const
{
    const Vector3 off = other.center - center;
    const Vector3 reach = extents + other.extents;
    return std::abs(off.x) <= reach.x && std::abs(off.y) <= reach.y && std::abs(off.z) <= reach.z;
}

Vector3 Box::NearestPoint(Vector3 point) const
{
    // Clamps each axis by itself; a point inside comes back unchanged.
    return Engine::Max(Min(), Engine::Min(Max(), point));
}

Box Box::Transformed(const Matrix4& matrix) const
{
    // Each new half size adds up what the three old ones contribute to that axis, without signs so
    // that none cancel. Half sizes of 1, 1, 0 turned by 45 degrees about z reach 0.71 + 0.71 =
    // 1.41 in x, so the result can be larger than the turned box.
    Vector3 reach;
    reach.x = std::abs(matrix.m[0]) * extents.x + std::abs(matrix.m[4]) * extents.y + std::abs(matrix.m[8]) * extents.z;
    reach.y = std::abs(matrix.m[1]) * extents.x + std::abs(matrix.m[5]) * extents.y + std::abs(matrix.m[9]) * extents.z;
    reach.z =
        std::abs(matrix.m[2]) * extents.x + std::abs(matrix.m[6]) * extents.y + std::abs(matrix.m[10]) * extents.z;
    return {matrix.TransformPoint(center), reach};
}

} // namespace Engine
