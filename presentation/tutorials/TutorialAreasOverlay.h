#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Camera;
class TextureImage;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class ILevelCameras;
}

namespace Client {

class IInGameTutorialRunner;

/// Lays the masking objects of a tutorial step over the level: a camera of their own draws them into a texture, which
/// goes with the game view.
class TutorialAreasOverlay final : public Component {
public:
    /// Over the whole screen.
    Handle<Engine::TextureImage> rawImage;

    /// The texture has the size that the screen has now.
    void Initialize(const IInGameTutorialRunner& tutorialRunner, const KorvaneModules::Quarlow::ILevelCameras& cameras);
    void EnableOverlay() { SetShown(true); }
    void DisableOverlay() { SetShown(false); }

    void LateUpdate() override;

    static void Describe(TypeDescription<TutorialAreasOverlay>& type);

private:
    void SetShown(bool isShown);

    Handle<Engine::Camera> worldCamera;
    Handle<Engine::Camera> areasCamera;
};

} // namespace Client
