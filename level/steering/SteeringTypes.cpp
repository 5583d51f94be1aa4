/*
 * Adds the steering types to the module that the caller hands over, zoom and camera first, then
 * joystick and hole movement.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/steering/CameraController.h"
#include "level/steering/HoleMovementDirectionDisplayer.h"
#include "level/steering/HoleMover.h"
#include "level/steering/HoleZoomSettings.h"
#include "level/steering/JoystickController.h"
#include "level/steering/JoystickVisuals.h"

namespace KorvaneModules::Quarlow {

void RegisterSteeringTypes(Engine::TypeModule& module)
{
    // The leading colons start the lookup at the global namespace, so no Client inside
    // KorvaneModules is taken.
    module.Add<::Client::Quarlow::StartZoomType, ::Client::Quarlow::HoleZoomSettings,
        ::Client::Quarlow::CameraController>();
    module.Add<JoystickVisuals, JoystickController, ::Client::Quarlow::HoleMover,
        ::Client::Quarlow::HoleMovementDirectionDisplayer>();
}

} // namespace KorvaneModules::Quarlow
