/*
 * Turns a set of map cells into two meshes, a wall round the edge and a flat top. Cells first
 * become loose boundary segments; the wall takes them as they are, while the top needs them joined
 * into an ordered outline, its corners cut, and the result triangulated. Everything passes through
 * arguments and return values, with no shared state, but joining the outline uses up the segment
 * list.
 */
#include "level/world/TileMeshUtilities.h"

#include "engine/render/MeshDrawer.h"
#include "level/world/Triangulator.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

using Engine::Mesh;

namespace {

// How near two segment ends must be to count as one point.
constexpr float JointTolerance = 0.01f;

Ref<Mesh> MakeMesh(std::vector<Vector3> vertices, std::vector<uint32_t> triangles)
{
    const auto mesh = MakeRef<Mesh>();
    mesh->SetVertices(std::move(vertices));
    mesh->SetTriangles(std::move(triangles));
    mesh->RecomputeNormals();
    return mesh;
}

} // namespace

void TileMeshUtilities::GenerateGroundMeshes(const std::vector<Coord>& cells, float wallHeight, float tabletopHeight,
    float roundRadius, int arcSegments, Engine::MeshDrawer& wall, Engine::MeshDrawer& tabletop)
{
    std::vector<LineSegment> segments = GetBoundarySegments(cells);
    // The wall comes first, because BuildOrderedOutline erases the segments that it walks along.
    wall.SetMesh(GenerateWallMesh(segments, wallHeight));
    tabletop.SetMesh(GenerateTabletopMesh(BuildOrderedOutline(segments), tabletopHeight, roundRadius, arcSegments));
}

std::vector<LineSegment> TileMeshUtilities::GetBoundarySegments(const std::vector<Coord>& cells)
{
    // Which neighbour to look for, and the ends of the side that faces it as offsets from the
    // cell's own corner. A lone cell gives (0,0) to (0,1), (1,1) to (1,0), (1,0) to (0,0) and
    // (0,1) to (1,1): one clockwise loop, though not listed in walking order.
    constexpr struct {
        Coord towards;
        Coord from;
        Coord to;
    } Sides[] = {
        {Coord::Left, {0, 0}, {0, 1}},
        {Coord::Right, {1, 1}, {1, 0}},
        {Coord::Down, {1, 0}, {0, 0}},
        {Coord::Up, {0, 1}, {1, 1}},
    };
    OrderedSet<Coord> all;
    for (const Coord cell : cells)
        all.Add(cell);
    std::vector<LineSegment> segments;
    for (const Coord cell : cells) {
        for (const auto& [towards, from, to] : Sides) {
            // A side between two cells is dropped from both, so two adjacent cells give six
            // segments, not eight.
            if (!all.Contains(cell + towards))
                segments.push_back({(cell + from).ToVector3(), (cell + to).ToVector3()});
        }
    }
    return segments;
}

Ref<Mesh> TileMeshUtilities::GenerateWallMesh(const std::vector<LineSegment>& segments, float wallHeight)
{
    const Vector3 up = Vector3::Up * wallHeight;
    std::vector<Vector3> vertices;
    std::vector<uint32_t> triangles;
    for (const auto& [start, end] : segments) {
        // Each segment has four vertices of its own, so the second one starts at 4 and gives the
        // triangles 4, 5, 6 and 4, 6, 7.
        const auto first = static_cast<uint32_t>(vertices.size());
        vertices.insert(vertices.end(), {start, end, end + up, start + up});
        triangles.insert(triangles.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    }
    const Ref<Mesh> mesh = MakeMesh(std::move(vertices), std::move(triangles));
    mesh->SetName("WallMesh");
    return mesh;
}

std::vector<Vector2> TileMeshUtilities::BuildOrderedOutline(std::vector<LineSegment>& segments)
{
    std::vector<Vector2> outline;
    if (segments.empty())
        return outline;
    const Vector3 first = segments.front().start;
    Vector3 current = first;
    // Captures `current` by reference, so the same test follows the walk.
    const auto isHere = [&](Vector3 point) { return Approximately(point, current, JointTolerance); };
    for (;;) {
        auto next = std::ranges::find_if(segments, isHere, &LineSegment::start);
        // A segment may also run against the walk; it is then followed from its end to its start.
        if (next == segments.end())
            next = std::ranges::find_if(segments, isHere, &LineSegment::end);
        if (next == segments.end())
            break;
        outline.push_back({current.x, current.z});
        // Read before the erase, which invalidates `next`.
        current = isHere(next->start) ? next->end : next->start;
        segments.erase(next);
    }
    // A closed loop ends where it began, and that point is already in the outline. An open chain
    // still lacks its last point.
    if (!isHere(first))
        outline.push_back({current.x, current.z});
    return outline;
}

Ref<Mesh> TileMeshUtilities::GenerateTabletopMesh(
    const std::vector<Vector2>& polygon, float tableHeight, float roundRadius, int arcSegments)
{
    std::vector<Vector2> cut;
    for (size_t i = 0; i < polygon.size(); ++i) {
        const Vector2 corner = polygon[i];
        // The size is added before 1 is taken off so that the unsigned index can't wrap: with four
        // points, the one before point 0 is (0 + 4 - 1) % 4 = 3.
        const Vector2 from =
            corner - (corner - polygon[(i + polygon.size() - 1) % polygon.size()]).Normalized() * roundRadius;
        const Vector2 to = corner + (polygon[(i + 1) % polygon.size()] - corner).Normalized() * roundRadius;
        cut.push_back(from);
        for (int step = 1; step < arcSegments; ++step)
            cut.push_back(from + (to - from) * (static_cast<float>(step) / static_cast<float>(arcSegments)));
    }
    std::vector<Vector3> vertices;
    vertices.reserve(cut.size());
    // One vertex for each point of `cut`, in the same order, because the triangle indices count
    // along `cut`.
    for (const Vector2 point : cut)
        vertices.push_back({point.x, tableHeight, point.y});
    return MakeMesh(std::move(vertices), TriangulatePolygon(cut));
}

std::vector<uint32_t> TileMeshUtilities::TriangulatePolygon(const std::vector<Vector2>& polygon)
{
    return Triangulator(polygon).Triangulate();
}

bool TileMeshUtilities::Approximately(Vector3 a, Vector3 b, float tolerance)
{
    // Compares squares to spare a root. The bound itself is outside, so a tolerance of 0 matches
    // nothing.
    return (a - b).SquaredLength() < tolerance * tolerance;
}

} // namespace KorvaneModules::Quarlow
