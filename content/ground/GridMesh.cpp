/*
 * Assembles one mesh from the faces of unit cubes and gives it to the mesh drawer. BuildMesh
 * collects the cells in a set, looks up the neighbour behind each wall, and lets AddFace append
 * the quads that stay visible to a Geometry. Vertices, normals and texture coordinates must grow
 * by the same number, because one triangle index refers to all three. The corner methods append
 * curved strips to a Geometry under the same rule.
 */
#include "content/ground/GridMesh.h"

#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;

namespace {

/// One side of the unit cube.
struct Face {
    Vector3 normal;
    std::array<Vector3, 4> corners;
};

constexpr Face Top = {{0, 1, 0}, {{{0, 1, 0}, {1, 1, 0}, {1, 1, 1}, {0, 1, 1}}}};
// Each wall is paired with the direction of the neighbour that would hide it. A change to the
// order of its corners also affects the winding chosen in AddFace.
constexpr std::pair<Coord, Face> Walls[] = {
    {Coord::Right, {{1, 0, 0}, {{{1, 0, 0}, {1, 0, 1}, {1, 1, 1}, {1, 1, 0}}}}},
    {Coord::Up, {{0, 0, 1}, {{{0, 0, 1}, {1, 0, 1}, {1, 1, 1}, {0, 1, 1}}}}},
    {Coord::Left, {{-1, 0, 0}, {{{0, 0, 1}, {0, 0, 0}, {0, 1, 0}, {0, 1, 1}}}}},
    {Coord::Down, {{0, 0, -1}, {{{1, 0, 0}, {0, 0, 0}, {0, 1, 0}, {1, 1, 0}}}}},
};

void AddFace(const Face& face, Coord cell, Vector3 blockSize, GridMesh::Geometry& geometry)
{
    // Taken before the corners are appended, so that the indices point to this face's own
    // vertices.
    const auto first = static_cast<uint32_t>(geometry.verts.size());
    // Seen from outside, the corners of the north and south walls run the opposite way to the
    // others, so they need the opposite order for the triangles to face along the normal. The top
    // has a normal with z 0 and goes with east and west.
    const auto triangles =
        face.normal.z == 0.0f ? GridMesh::GetEastWestTriangles(first) : GridMesh::GetNorthSouthTriangles(first);
    geometry.tris.insert(geometry.tris.end(), triangles.begin(), triangles.end());
    // The corner is added before scaling: with a cellSize of 2, corner (1, 0, 1) of cell (2, 1)
    // lands on (6, 0, 4).
    for (const Vector3 corner : face.corners)
        geometry.verts.push_back((cell.ToVector3() + corner) * blockSize);
    // Faces don't share vertices, since each needs its own normal to keep the edges sharp.
    geometry.normals.insert(geometry.normals.end(), face.corners.size(), face.normal);
    geometry.uvs.insert(geometry.uvs.end(), {{0.0f, 0.0f}, {1.0f, 0.0f}, {1.0f, 1.0f}, {0.0f, 1.0f}});
}

} // namespace

// Asks for a neighbour on both sides, which leaves out the ends: in a lone row of cells 0 to 2,
// only cell 1 is valid.
bool GridMesh::SouthSideGenerator::IsValid(Coord cell, const OrderedSet<Coord>& neighbours) const
{
    return !neighbours.Contains(cell + Coord::Down) && neighbours.Contains(cell + Coord::Left)
        && neighbours.Contains(cell + Coord::Right);
}

const std::vector<const GridMesh::MeshGridGenerator*>& GridMesh::Generators()
{
    // Declared ahead of the list that points to it, and static like the list, so the pointer stays
    // good.
    static const SouthSideGenerator southSide;
    static const std::vector<const MeshGridGenerator*> all = {&southSide};
    return all;
}

void GridMesh::BuildMesh(const std::vector<Coord>& gridCells, bool withTop)
{
    // Serves the neighbour lookups only. The loop below runs over the given list, so a cell that
    // is listed twice gets its faces twice.
    OrderedSet<Coord> occupied;
    for (const Coord cell : gridCells)
        occupied.Add(cell);
    const Vector3 blockSize = {cellSize, blockHeight, cellSize};
    Geometry geometry;
    for (const Coord cell : gridCells) {
        if (withTop)
            AddFace(Top, cell, blockSize, geometry);
        for (const auto& [direction, wall] : Walls) {
            // Two cells side by side drop the two walls between them and keep 6 of 8, which makes
            // 24 vertices.
            if (!occupied.Contains(cell + direction))
                AddFace(wall, cell, blockSize, geometry);
        }
    }

    const auto mesh = MakeRef<Engine::Mesh>();
    mesh->SetVertices(std::move(geometry.verts));
    mesh->SetTriangles(std::move(geometry.tris));
    mesh->SetTextureCoordinates(std::move(geometry.uvs));
    mesh->SetNormals(std::move(geometry.normals));
    GetSceneObject().Find<Engine::MeshDrawer>()->SetMesh(mesh);
}

std::array<uint32_t, 6> GridMesh::GetEastWestTriangles(uint32_t count)
{
    return {count, count + 3, count + 2, count + 2, count + 1, count};
}

std::array<uint32_t, 6> GridMesh::GetNorthSouthTriangles(uint32_t count)
{
    return {count, count + 1, count + 2, count + 2, count + 3, count};
}

void GridMesh::AddRoundedCorner(
    Vector3 center, float startAngle, float endAngle, float height, Geometry& geometry) const
{
    AddCorner(center, startAngle, endAngle, height, Facing::Outwards, geometry);
}

void GridMesh::AddInnerRoundedCorner(
    Vector3 center, float startAngle, float endAngle, float height, Geometry& geometry) const
{
    AddCorner(center, startAngle, endAngle, height, Facing::Inwards, geometry);
}

void GridMesh::AddCorner(
    Vector3 center, float startAngle, float endAngle, float height, Facing facing, Geometry& geometry) const
{
    // Also keeps the divisions by the number of segments from dividing by zero.
    if (cornerSegments <= 0)
        return;
    const auto segments = static_cast<float>(cornerSegments);
    // One column more than there are segments: 6 segments take 7 columns, so 14 vertices and 36
    // indices.
    for (int i = 0; i <= cornerSegments; ++i) {
        // The column's lower vertex; the upper one is foot + 1. The next pass adds foot + 2 and
        // foot + 3, which the triangles already refer to.
        const auto foot = static_cast<uint32_t>(geometry.verts.size());
        const float part = static_cast<float>(i) / segments;
        const float angle = startAngle + static_cast<float>(i) * ((endAngle - startAngle) / segments);
        const Vector3 outwards = {std::cos(angle), 0.0f, std::sin(angle)};
        const Vector3 point = center + outwards * cornerRadius;
        geometry.verts.insert(geometry.verts.end(), {point, point + Vector3::Up * height});
        geometry.normals.insert(geometry.normals.end(), 2, facing == Facing::Outwards ? outwards : -outwards);
        geometry.uvs.insert(geometry.uvs.end(), {{part, 0.0f}, {part, 1.0f}});
        // The last column has no next one to be joined to.
        if (i == cornerSegments)
            break;
        // The two orders are the reverse of each other, so the strip shows its other side.
        if (facing == Facing::Outwards)
            geometry.tris.insert(geometry.tris.end(), {foot, foot + 2, foot + 3, foot + 3, foot + 1, foot});
        else
            geometry.tris.insert(geometry.tris.end(), {foot, foot + 1, foot + 3, foot + 3, foot + 2, foot});
    }
}

void GridMesh::Describe(TypeDescription<GridMesh>& type)
{
    // BuildMesh uses the drawer without checking that there is one, hence the requirement.
    type.Is<Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&GridMesh::cells>("cells")
        .Stored<&GridMesh::cellSize>("cellSize")
        .Stored<&GridMesh::blockHeight>("blockHeight")
        .Stored<&GridMesh::cornerRadius>("cornerRadius")
        .Stored<&GridMesh::cornerSegments>("cornerSegments")
        .Stored<&GridMesh::buildWithTop>("buildWithTop");
}

} // namespace Client::Meshes
