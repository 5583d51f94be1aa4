#pragma once

#include "content/ground/VisualLevelTheme.h"
#include "engine/scene/Component.h"
#include "level/records/Coord.h"

#include <array>
#include <vector>

namespace Client::Quarlow {

/// Decorates the border of a level: pieces along the cells that touch it, and props further out. The same seed gives
/// the same look, and so the order of its random draws is part of what it does.
class VisualLevelEdge final : public Component {
public:
    /// What a cell and its eight neighbours are, by column from the west and row from the south.
    enum class CellState { Empty = 0, Level = 1, Edge = 2 };
    using Neighbourhood = std::array<std::array<CellState, 3>, 3>;

    /// Once for each world. A negative seed gives another look each time.
    void Build(const std::vector<KorvaneModules::Quarlow::Coord>& levelCells, const VisualLevelTheme& theme, int seed);
    /// Of the generator that all of play shares.
    static void SetSeed(int seed);

    static EdgeDirection GetCellDirection(const Neighbourhood& neighbourhood);

    static void Describe(TypeDescription<VisualLevelEdge>& type);

private:
    /// A circle on the ground.
    struct Area {
        Vector3 center;
        float diameter = 0.0f;
    };
    /// The cells of the level and those round it, with two to spare on each side.
    struct Grid;

    void GenerateOutsideItemSpawnArea(Vector3 cellCenter, EdgeDirection direction, const VisualLevelTheme& theme);
    void TryPlacePrefab(
        Grid& grid, KorvaneModules::Quarlow::Coord cell, EdgeDirection direction, const VisualLevelTheme& theme);
    void SpawnOutsideEdgePrefabs(const VisualLevelTheme& theme);
    SceneObject& Spawn(const Ref<SceneObject>& prefab, Vector3 position);
    static bool OverlapsAnySpawnArea(const std::vector<Area>& areas, Area area);

    OrderedMap<EdgeDirection, Vector2> addedSpawnDistances; // least and most
    std::vector<Area> spawnAreas; // where outside props may stand
    std::vector<Area> ignoreSpawnAreas; // cells of the level and its border
};

} // namespace Client::Quarlow
