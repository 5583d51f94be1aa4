#pragma once

#include "content/grid/EntityWorld.h"

namespace Client::Occupiers {

/// Keeps two lists in step: the cells that each element stands on, and the elements that stand on each cell. Only what
/// has moved is worked out again, and nothing at all while there is no path agent.
class ElementCellOccupier final : public IEntitySystem {
public:
    explicit ElementCellOccupier(EntityWorld& world);

    void Update(EntityWorld& world) override;
    /// Takes an element off all its cells.
    static void Vacate(EntityWorld& world, Entity element);

    static int GetIndexFromCoordinates(int x, int y, int width) { return x + y * width; }
    /// For a position inside the map.
    static int GetIndexOfCellFromPosition(Vector3 position, float tileSize, int width);

private:
    /// Does nothing where the level has no tile.
    void Occupy(EntityWorld& world, Entity element, KorvaneModules::Quarlow::Coord place) const;

    Entity mapEntity;
    MapDataComponent map;
};

} // namespace Client::Occupiers
