#pragma once

#include "level/records/Coord.h"

#include <cstdint>
#include <vector>

namespace Engine {
class Mesh;
class MeshDrawer;
} // namespace Engine

namespace KorvaneModules::Quarlow {

struct LineSegment {
    Vector3 start;
    Vector3 end;
};

/// For tools: a table in the shape of a map. Polygons are in the world's x and z.
class TileMeshUtilities {
public:
    static void GenerateGroundMeshes(const std::vector<Coord>& cells, float wallHeight, float tabletopHeight,
        float roundRadius, int arcSegments, Engine::MeshDrawer& wall, Engine::MeshDrawer& tabletop);

    /// The sides of cells that have no neighbour there, running clockwise from above.
    static std::vector<LineSegment> GetBoundarySegments(const std::vector<Coord>& cells);
    static Ref<Engine::Mesh> GenerateWallMesh(const std::vector<LineSegment>& segments, float wallHeight);
    /// The loop that the first segment lies in, each point once. Takes the segments that it uses out of the list.
    static std::vector<Vector2> BuildOrderedOutline(std::vector<LineSegment>& segments);
    /// Each corner is cut off `roundRadius` before it, in `arcSegments` steps.
    static Ref<Engine::Mesh> GenerateTabletopMesh(
        const std::vector<Vector2>& polygon, float tableHeight, float roundRadius, int arcSegments);
    static std::vector<uint32_t> TriangulatePolygon(const std::vector<Vector2>& polygon);
    static bool Approximately(Vector3 a, Vector3 b, float tolerance);
};

} // namespace KorvaneModules::Quarlow
