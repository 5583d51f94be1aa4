/*
 * Projects a turned box onto the ground and lists the cells whose middles the outline encloses.
 * `Execute` flattens the eight corners, wraps them in a convex hull, then tests the cells in the
 * hull's bounding rectangle one by one. The hull and the result are members that are cleared and
 * refilled, so their memory is reused and a returned list changes with the next call.
 */
#include "content/grid/BoxGridProjectionUtility.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <utility>

using Engine::FloorToInt;
using Engine::Vector2;
using Engine::Vector3;
using KorvaneModules::Quarlow::Coord;

const std::vector<Coord>& BoxGridProjectionUtility::Execute(const Client::TransformData& transformData)
{
    occupiedCells.clear();
    std::array<Vector2, 8> projected;
    for (size_t i = 0; i < projected.size(); ++i) {
        // The bits of `i` choose the signs: 5 is binary 101 and gives +x, -y, +z.
        const Vector3 side = {i & 4 ? 1.0f : -1.0f, i & 2 ? 1.0f : -1.0f, i & 1 ? 1.0f : -1.0f};
        const Vector3 corner = transformData.Position + transformData.Rotation * (transformData.HalfExtents * side);
        // The list was cleared above, so a broken pose yields no cells.
        if (!corner.IsFinite())
            return occupiedCells;
        projected[i] = {corner.x, corner.z};
    }
    ComputeConvexHull(projected, hull);

    const auto [left, right] = std::ranges::minmax_element(projected, {}, &Vector2::x);
    const auto [bottom, top] = std::ranges::minmax_element(projected, {}, &Vector2::y);
    // An unturned box from 1 to 3 on both axes tries cells 1 to 3. The middles 1.5 and 2.5 are
    // inside and 3.5 is not, which leaves four cells.
    for (int x = FloorToInt(left->x); x <= FloorToInt(right->x); ++x) {
        for (int y = FloorToInt(bottom->y); y <= FloorToInt(top->y); ++y) {
            if (PointInPolygon(Coord{x, y}.ToVector2() + Vector2::One * 0.5f, hull))
                occupiedCells.push_back({x, y});
        }
    }
    return occupiedCells;
}

// The points come by value because they are sorted and reversed here.
void BoxGridProjectionUtility::ComputeConvexHull(std::array<Vector2, 8> points, std::vector<Vector2>& hull)
{
    std::ranges::sort(points, {}, [](Vector2 point) { return std::pair(point.x, point.y); });
    hull.clear();
    for (int half = 0; half < 2; ++half) { // the lower one from left to right, the upper one back
        const size_t first = hull.size();
        for (const Vector2 point : points) {
            // Drops the last point unless the way turns left there. A cross product of 0 counts as
            // no turn, which also removes the doubles that an upright box's top and bottom corners
            // make. `first` keeps the upper half from eating into the finished lower one.
            while (hull.size() >= first + 2 && Cross(hull[hull.size() - 2], hull.back(), point) <= 0.0f)
                hull.pop_back();
            hull.push_back(point);
        }
        hull.pop_back(); // The other half begins with it.
        std::ranges::reverse(points);
    }
}

// Counts the sides crossed on the way from the point towards greater x; an odd number means
// inside. The polygon may run either way round, and an empty one contains nothing.
bool BoxGridProjectionUtility::PointInPolygon(Vector2 point, std::span<const Vector2> polygon)
{
    bool isInside = false;
    for (size_t i = 0; i < polygon.size(); ++i) {
        const Vector2 a = polygon[i];
        // The side from the previous corner; adding the size first keeps the unsigned index from
        // wrapping below 0 at `i` = 0.
        const Vector2 b = polygon[(i + polygon.size() - 1) % polygon.size()];
        // One end counts as above only if strictly so: a corner level with the point isn't counted
        // for both sides that pass through it, and level sides are skipped.
        if ((a.y > point.y) != (b.y > point.y)
            && point.x < a.x + (point.y - a.y) * (b.x - a.x) / (b.y - a.y + 0.000001f))
            isInside = !isInside;
    }
    return isInside;
}
