#pragma once

#include "engine/render/Mesh.h"
#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <unordered_set>
#include <vector>

namespace Client::Meshes {

/// Lays flat quads over the cells of a level, or over all others. Each covers as many neighbouring cells as it can, up
/// to the size after which the picture of the ground comes again.
class GroundQuads {
public:
    /// Throws for a repetition size below 1.
    GroundQuads(const std::vector<KorvaneModules::Quarlow::Coord>& levelCells, bool coversLevel, int repetitionSize);

    /// The cells from `start` on that lie before `end`. Quads that begin there may reach further.
    void CreateQuadsInRange(KorvaneModules::Quarlow::Coord start, KorvaneModules::Quarlow::Coord end);
    Ref<Engine::Mesh> MakeMesh() const;

private:
    bool IsFree(KorvaneModules::Quarlow::Coord cell) const;
    void CreateQuad(KorvaneModules::Quarlow::Coord cell, int width, int height);

    std::unordered_set<KorvaneModules::Quarlow::Coord> gridSet;
    std::unordered_set<KorvaneModules::Quarlow::Coord> visited;
    bool coversLevel;
    int repetitionSize;
    std::vector<Vector3> vertices;
    std::vector<Vector2> uvs;
    std::vector<uint32_t> triangles;
};

/// The smallest rectangle round the cells, both corners included. There is at least one cell.
struct CellRange {
    explicit CellRange(const std::vector<KorvaneModules::Quarlow::Coord>& cells);

    KorvaneModules::Quarlow::Coord min;
    KorvaneModules::Quarlow::Coord max;
};

} // namespace Client::Meshes
