#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Camera;
}

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::Quarlow {

/// Whether the player's hands reach the level.
class IInput {
public:
    virtual ~IInput() = default;

    /// Joystick, keys and buttons.
    virtual void AllowInput() = 0;
    virtual void BlockInput() = 0;
    /// Buttons go on working.
    virtual void BlockJoystickInput() = 0;
    virtual void AllowJoystickInput() = 0;
};

/// What lies over a level while it is played. Made for one level; its owner destroys it.
class IMainLevelsGameView {
public:
    virtual ~IMainLevelsGameView() = default;

    virtual Handle<Engine::Camera> Camera() const = 0;
    virtual IInput& Input() = 0;
    virtual Fibers::Routine Initialize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) = 0;
    virtual void DestroyView() = 0;
};

class IMainLevelViewsFactory {
public:
    virtual ~IMainLevelViewsFactory() = default;
    virtual Handle<IMainLevelsGameView> CreateGameViewInstance() = 0;
};

} // namespace Client::Quarlow
