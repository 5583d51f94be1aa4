#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class Camera;
}

namespace Client::Quarlow {
class HoleZoomSettings;
}

namespace KorvaneModules::Quarlow {

/// The cameras through which a level is seen.
class ILevelCameras {
public:
    virtual ~ILevelCameras() = default;

    virtual Handle<Engine::Camera> WorldCamera() const = 0;
    virtual Handle<Engine::Camera> TutorialAreasCamera() const = 0;
    virtual const ::Client::Quarlow::HoleZoomSettings& Settings() const = 0;
    /// In drawing order.
    virtual const std::vector<Handle<Engine::Camera>>& GetOrderedCameras() const = 0;
    /// At least this distance from the hole; 0 lets go.
    virtual void ForceCameraZoom(float zoom) = 0;
};

} // namespace KorvaneModules::Quarlow
