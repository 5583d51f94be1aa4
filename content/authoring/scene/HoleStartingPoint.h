#pragma once

#include "content/authoring/IEditorBridge.h"
#include "engine/render/Overlay.h"
#include "engine/scene/Component.h"

namespace Client::Quarlow {
class HoleSizesSetup;
}

namespace LevelEditing {

/// Marks where the hole starts, and cuts it out of the preview ground.
class HoleStartingPoint final : public Component, public INonSelectable, public Engine::IDrawsOverlay {
public:
    /// The size level that is shown; 1..6.
    int holeLevel = 1;
    /// A ring where the boosters that the player brings along will lie.
    bool showBoosterSpawnZone = true;

    static void InjectEditorBridge(IEditorBridge* editorBridge) { bridge.Set(editorBridge); }

    void Created() override;
    void Update() override;
    void DrawOverlay() override;

    static void Describe(TypeDescription<HoleStartingPoint>& type);

private:
    static inline InjectedBridge bridge;

    Ref<Engine::Material> groundMeshMaterial;
    Ref<::Client::Quarlow::HoleSizesSetup> setup;
};

} // namespace LevelEditing
