#pragma once

#include "content/grid/GridComponents.h"

#include <array>
#include <span>
#include <vector>

/// Finds the cells whose middles lie under a turned box. One serves many boxes, without allocating for each.
class BoxGridProjectionUtility {
public:
    using Vector2 = Engine::Vector2;

    /// The box lies round the position. Column by column; good until the next call.
    const std::vector<KorvaneModules::Quarlow::Coord>& Execute(const Client::TransformData& transformData);

    /// Counter-clockwise, without points that lie on a side.
    static void ComputeConvexHull(std::array<Vector2, 8> points, std::vector<Vector2>& hull);
    static bool PointInPolygon(Vector2 point, std::span<const Vector2> polygon);
    /// Above 0 when the way from `o` over `a` to `b` turns left.
    static float Cross(Vector2 o, Vector2 a, Vector2 b)
    {
        return (a.x - o.x) * (b.y - o.y) - (a.y - o.y) * (b.x - o.x);
    }

private:
    std::vector<Vector2> hull;
    std::vector<KorvaneModules::Quarlow::Coord> occupiedCells;
};
