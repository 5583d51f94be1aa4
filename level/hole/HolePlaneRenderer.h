#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class MeshDrawer;
}

namespace KorvaneModules::Quarlow {

class IHoleSizeProgression;

/// Sits on a ground whose shader leaves out the hole, and tells the shaders where it is.
class HolePlaneRenderer final : public Component {
public:
    // Parts of the way to the next size a second: while following the points, and while finishing a level of size.
    static constexpr float PROGRESS_SPEED = 0.5f;
    static constexpr float PROGRESS_SPEED_FAST = 0.8f;

    Handle<Engine::MeshDrawer> meshRenderer;
    bool useBox = false; // not read

    void UpdateGlobalHoleShaderParameters(Vector3 holePosition, float holeSize);
    Engine::Box GetWorldBounds() const;
    /// From then on the material's "_Progress" follows the hole's growth; null ends it. The game's grounds don't show
    /// it. Not owned.
    void SetHoleSizeProgression(const IHoleSizeProgression* value) { holeSizeProgression = value; }

    void Update() override;

    static void Describe(TypeDescription<HolePlaneRenderer>& type);

private:
    float progress = 0.0f;
    const IHoleSizeProgression* holeSizeProgression = nullptr;
    bool shouldFinishProgressionRange = false;
};

} // namespace KorvaneModules::Quarlow
