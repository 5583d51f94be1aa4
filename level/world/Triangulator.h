#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <vector>

namespace KorvaneModules::Quarlow {

/// Cuts a polygon into triangles, ear by ear.
class Triangulator {
public:
    explicit Triangulator(std::vector<Vector2> points)
        : points(std::move(points))
    {
    }

    /// Three indices a triangle, clockwise whichever way the polygon runs: laid on the ground, they face up. A polygon
    /// that crosses itself gives those that could be cut.
    std::vector<uint32_t> Triangulate() const;
    /// Above 0 when it runs counter-clockwise.
    float Area() const;
    /// Of a counter-clockwise triangle; its sides count as inside.
    static bool InsideTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 point);

private:
    /// Whether the corner at `b` can be cut off what is left of the polygon.
    bool Snip(Vector2 a, Vector2 b, Vector2 c, const std::vector<uint32_t>& left) const;

    std::vector<Vector2> points;
};

} // namespace KorvaneModules::Quarlow
