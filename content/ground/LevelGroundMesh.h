#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <vector>

namespace Client::Quarlow {
class VisualLevelTheme;
}

namespace Client::Meshes {

/// The ground that is played on. Needs a `MeshDrawer` beside it.
class LevelGroundMesh final : public Component {
public:
    /// Without cells nothing changes.
    void BuildMesh(
        const std::vector<KorvaneModules::Quarlow::Coord>& gridCells, const Quarlow::VisualLevelTheme& theme);
    /// In the world.
    Engine::Box Bounds() const;

    static void Describe(TypeDescription<LevelGroundMesh>& type);
};

} // namespace Client::Meshes
