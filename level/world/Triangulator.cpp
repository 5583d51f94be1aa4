/*
 * Triangulates by ear clipping over a list of indices, while the points themselves stay unchanged.
 * Area tells the polygon's direction, the list is put in counter-clockwise order, and Snip then
 * tests one corner after another until two are left or no more can be cut.
 */
#include "level/world/Triangulator.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

namespace {

/// Twice the triangle's area; above 0 when it runs counter-clockwise.
float Turn(Vector2 a, Vector2 b, Vector2 c)
{
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

} // namespace

std::vector<uint32_t> Triangulator::Triangulate() const
{
    std::vector<uint32_t> left;
    for (uint32_t i = 0; i < points.size(); ++i) {
        if (points[i] != points[(i + 1) % points.size()]) // A point that is there twice is no corner.
            left.push_back(i);
    }
    // Snip accepts left turns only. The clockwise square (0,0), (0,1), (1,1), (1,0) has area -1,
    // so its list becomes 3, 2, 1, 0 and the result is 2, 3, 0 and 0, 1, 2.
    if (Area() < 0.0f)
        std::ranges::reverse(left);

    std::vector<uint32_t> triangles;
    size_t corner = 0;
    // Two full rounds without a cut end the search. Three points left in a straight line, for
    // instance, fail six times.
    for (size_t failedTries = 0; left.size() > 2 && failedTries < 2 * left.size();) {
        corner %= left.size();
        const uint32_t before = left[(corner + left.size() - 1) % left.size()];
        const uint32_t after = left[(corner + 1) % left.size()];
        if (Snip(points[before], points[left[corner]], points[after], left)) {
            triangles.insert(triangles.end(), {after, left[corner], before});
            left.erase(left.begin() + static_cast<std::ptrdiff_t>(corner));
            failedTries = 0;
        } else {
            ++failedTries;
        }
        // After a cut this passes over the next corner, so that cuts spread round the outline.
        ++corner;
    }
    return triangles;
}

float Triangulator::Area() const
{
    float twice = 0.0f;
    // A fan from the first point; where the outline bends inwards, triangles of opposite sign
    // cancel out.
    for (size_t i = 2; i < points.size(); ++i)
        twice += Turn(points.front(), points[i - 1], points[i]);
    return twice * 0.5f;
}

bool Triangulator::InsideTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 point)
{
    return Turn(a, b, point) >= 0.0f && Turn(b, c, point) >= 0.0f && Turn(c, a, point) >= 0.0f;
}

bool Triangulator::Snip(Vector2 a, Vector2 b, Vector2 c, const std::vector<uint32_t>& left) const
{
    return Turn(a, b, c) > 0.0f && std::ranges::none_of(left, [&](uint32_t other) {
        const Vector2 point = points[other];
        // Compared by position, not by index, so that a second point on the same spot as a corner
        // doesn't block the cut.
        return point != a && point != b && point != c && InsideTriangle(a, b, c, point);
    });
}

} // namespace KorvaneModules::Quarlow
