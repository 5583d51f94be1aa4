#pragma once

#include "presentation/screens/ICameraStack.h"

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::Quarlow {

class IMainLevelsGameView;

/// A level and its HUD as one layer of the screen.
class MainLevelsCameraLayer final : public KorvaneModules::CameraStacking::ICameraLayer {
public:
    /// Puts the world under a new scene object, which whoever made the layer destroys.
    MainLevelsCameraLayer(KorvaneModules::Quarlow::ILevelPlayServices& services, const IMainLevelsGameView& gameView);

    Handle<Transform> Root() const { return root; }
    std::vector<Handle<Engine::Camera>> Cameras() const override { return cameraOrder; }
    int32_t SortOrder() const override { return DEFAULT_SORT_ORDER; }

private:
    Handle<Transform> root;
    std::vector<Handle<Engine::Camera>> cameraOrder;
};

} // namespace Client::Quarlow
