#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Client::Meshes {

/// Walls round the level and boxes in its gaps, so that nothing leaves the playable ground.
class LevelGroundColliders final : public Component {
public:
    /// The one layer that the walls are on: the one that stops the hole.
    uint32_t layerMask = 0;
    float colliderHeight = 1.0f;
    int32_t thicknessOfWalls = 10; // cells

    /// Adds to what is there; called once for each world.
    void BuildGroundColliders(const std::vector<KorvaneModules::Quarlow::Coord>& gridCells, int cellSize);

    static void Describe(TypeDescription<LevelGroundColliders>& type);

private:
    void FillGridHoles(const std::vector<KorvaneModules::Quarlow::Coord>& gridCells, int cellSize,
        KorvaneModules::Quarlow::Coord min, KorvaneModules::Quarlow::Coord max);
    void CreateBoundaryCollider(Vector3 position, Vector3 size, const std::string& extraName);
};

} // namespace Client::Meshes
