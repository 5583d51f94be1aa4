#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <cstdint>
#include <vector>

namespace Client::Quarlow {
class VisualLevelTheme;
}

namespace Client::Meshes {

/// The ground round the level and in its gaps. Needs a `MeshDrawer` beside it.
class AroundLevelGroundMesh final : public Component {
public:
    /// Cells beyond the level; on the sides of larger x and z the ground may reach further.
    int32_t coverSizeAround = 1;

    /// Without cells nothing changes.
    void BuildMesh(
        const std::vector<KorvaneModules::Quarlow::Coord>& gridCells, const Quarlow::VisualLevelTheme& theme);
    /// In the world.
    Engine::Box Bounds() const;

    static void Describe(TypeDescription<AroundLevelGroundMesh>& type);
};

} // namespace Client::Meshes
