#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client::Quarlow {

class HoleController;

/// Turns an arrow round the hole to where it moves.
class HoleMovementDirectionDisplayer final : public Component {
public:
    Handle<HoleController> holeController;
    /// Points along x; hidden while the hole stands still.
    Handle<SceneObject> arrow;

    void Update() override;

    static void Describe(TypeDescription<HoleMovementDirectionDisplayer>& type);
};

} // namespace Client::Quarlow
