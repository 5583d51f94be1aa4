#pragma once

#include "content/grid/EntityWorld.h"

// For developers: add them to an entity world, and they put an upright line on some of its cells.

namespace Client {

/// White, where the map's rectangle has no tile.
class EmptyCellsDrawer final : public IEntitySystem {
public:
    void Update(EntityWorld& world) override;

    static KorvaneModules::Quarlow::Coord GetCoordinates(int index, int width);
};

/// Blue, where an element stands.
class OccupiedCellsDrawer final : public IEntitySystem {
public:
    void Update(EntityWorld& world) override;
    /// Draws nothing for a cell that is free.
    static void Draw(EntityWorld& world, Entity cell, CellData data);

    static KorvaneModules::Quarlow::Coord GetCoordinatesFromIndex(int index, int width);
    static int GetIndexFromCoordinates(int x, int y, int width);
    /// For a position inside the map.
    static int GetIndexOfCellFromPosition(Vector3 position, const MapDataComponent& map);
};

} // namespace Client
