#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Camera;
class MeshDrawer;
} // namespace Engine

namespace Client::Quarlow {

/// Shows where the hole is when a heap hides it from the player: fades in a mark that is drawn over everything. Sits on
/// the hole, of whose opening it looks at some points now and then.
class HiddenHoleMarker final : public Component {
public:
    /// The one that the player looks through.
    Handle<Engine::Camera> camera;
    /// Switched off while the hole can be seen.
    Handle<Engine::MeshDrawer> mark;

    void Update() override;
    /// Takes the mark away.
    void Disabled() override;

    static void Describe(TypeDescription<HiddenHoleMarker>& type);

private:
    bool IsHidden() const;

    float hiddenFor = 0.0f; // seconds
    float untilNextLook = 0.0f; // seconds
    bool isHidden = false;
    float strength = 0.0f; // 0..1
};

} // namespace Client::Quarlow
