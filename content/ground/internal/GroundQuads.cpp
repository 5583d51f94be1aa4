/*
 * Covers cells with rectangles and gathers their corners, texture coordinates and indices until
 * MakeMesh copies them into a mesh. CreateQuadsInRange may run several times before that: the
 * visited cells are shared between the calls, so later quads don't overlap earlier ones.
 */
#include "content/ground/internal/GroundQuads.h"

#include <algorithm>
#include <stdexcept>

namespace Client::Meshes {

using KorvaneModules::Quarlow::Coord;

GroundQuads::GroundQuads(const std::vector<Coord>& levelCells, bool coversLevel, int repetitionSize)
    : gridSet(levelCells.begin(), levelCells.end())
    , coversLevel(coversLevel)
    , repetitionSize(repetitionSize)
{
    if (repetitionSize < 1)
        throw std::invalid_argument("A theme's ground has to repeat after 1 cell or more");
}

bool GroundQuads::IsFree(Coord cell) const
{
    // With coversLevel a cell must be in the level, without it outside; in both cases no quad may
    // lie on it yet.
    return gridSet.contains(cell) == coversLevel && !visited.contains(cell);
}

void GroundQuads::CreateQuadsInRange(Coord start, Coord end)
{
    for (int x = start.x; x < end.x; ++x) {
        for (int y = start.y; y < end.y; ++y) {
            const Coord cell = {x, y};
            if (!IsFree(cell))
                continue;
            int width = 1;
            // Grows along x first, then adds whole rows of that width. In a free area of 5 by 3
            // cells with a repetition size of 4, the first quad is 4 by 3 and the next 1 by 3.
            while (width < repetitionSize && IsFree({x + width, y}))
                ++width;
            const auto isRowFree = [&](int row) {
                for (int i = 0; i < width; ++i) {
                    if (!IsFree({x + i, row}))
                        return false;
                }
                return true;
            };
            int height = 1;
            while (height < repetitionSize && isRowFree(y + height))
                ++height;
            for (int i = 0; i < width; ++i) {
                for (int j = 0; j < height; ++j)
                    visited.insert({x + i, y + j});
            }
            CreateQuad(cell, width, height);
        }
    }
}

void GroundQuads::CreateQuad(Coord cell, int width, int height)
{
    const auto first = static_cast<uint32_t>(vertices.size());
    const Vector3 corner = cell.ToVector3();
    const Vector3 size = {static_cast<float>(width), 0.0f, static_cast<float>(height)};
    vertices.insert(vertices.end(),
        {corner, corner + Vector3{size.x, 0.0f, 0.0f}, corner + size, corner + Vector3{0.0f, 0.0f, size.z}});
    // Both triangles run so that the cross product of their edges points up, as the normals in
    // MakeMesh do.
    triangles.insert(triangles.end(), {first, first + 3, first + 2, first + 2, first + 1, first});

    const auto repetition = static_cast<float>(repetitionSize);
    // The remainder keeps the sign of the cell: with size 32, cell 33 starts at 1/32 and cell -1
    // at -1/32. The picture therefore joins across quads only if the texture repeats.
    const Vector2 uv = {static_cast<float>(cell.x % repetitionSize) / repetition,
        static_cast<float>(cell.y % repetitionSize) / repetition};
    const Vector2 uvSize = {size.x / repetition, size.z / repetition};
    uvs.insert(uvs.end(), {uv, uv + Vector2{uvSize.x, 0.0f}, uv + uvSize, uv + Vector2{0.0f, uvSize.y}});
}

Ref<Engine::Mesh> GroundQuads::MakeMesh() const
{
    const auto mesh = MakeRef<Engine::Mesh>();
    mesh->SetVertices(vertices);
    mesh->SetNormals(std::vector<Vector3>(vertices.size(), Vector3::Up));
    mesh->SetTextureCoordinates(uvs);
    mesh->SetTriangles(triangles);
    return mesh;
}

// The list must not be empty, since front() is read before the loop.
CellRange::CellRange(const std::vector<Coord>& cells)
    : min(cells.front())
    , max(cells.front())
{
    for (const Coord cell : cells) {
        min = {std::min(min.x, cell.x), std::min(min.y, cell.y)};
        max = {std::max(max.x, cell.x), std::max(max.y, cell.y)};
    }
}

} // namespace Client::Meshes
