#pragma once

#include "engine/scene/Component.h"
#include "level/records/Coord.h"

#include <vector>

namespace Client::Meshes {

class AroundLevelTile;

/// Lays a ring of tiles round a level.
class AroundLevelTilesSystem final : public Component {
public:
    Ref<AroundLevelTile> tilePrefab;
    Handle<Transform> tilesParent;
    /// How wide the ring is, in cells.
    int tileLayers = 2;
    /// Cells that stay free between it and the level.
    int bufferToLevel = 1;
    float tileYPositionValue = 0.1f;

    /// Row by row from the south. Those of earlier calls stay.
    void BuildTileMap(const std::vector<KorvaneModules::Quarlow::Coord>& levelCells);

    static void Describe(TypeDescription<AroundLevelTilesSystem>& type);
};

} // namespace Client::Meshes
