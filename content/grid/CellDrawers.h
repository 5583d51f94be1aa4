#pragma once

#include "content/grid/EntityWorld.h"

// For developers: add them to an entity world, and they put an upright line on some of its cells.

namespace Client {

/// White, where the map's rectangle has no tile.
class EmptyCellsDrawer final : public IEntitySystem {
public:
    void Update(EntityWorld& world) override;
};

/// Blue, where an element stands.
class OccupiedCellsDrawer final : public IEntitySystem {
public:
    void Update(EntityWorld& world) override;
};

} // namespace Client
