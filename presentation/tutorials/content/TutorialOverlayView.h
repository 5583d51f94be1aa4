#pragma once

#include "engine/scene/Component.h"
#include "presentation/screens/IView.h"

namespace Engine {
class TextureImage;
}

namespace Client {

/// Carries the content of one step in front of the step's view. Touches pass through it.
class TutorialOverlayView final : public Component, public KorvaneModules::ViewFramework::IView {
public:
    /// Darkens the screen but for the cut-outs of its texture.
    Handle<Engine::TextureImage> cutoutSurface;

    SceneObject& ViewObject() const override { return GetSceneObject(); }

    static void Describe(TypeDescription<TutorialOverlayView>& type);
};

} // namespace Client
