/*
 * Passes the steering on to the hole in each step, from the keys or else from the joystick, and
 * keeps the UI from taking touches while the joystick is shown. Initialize has to come first, as
 * it sets the hole and subscribes to the joystick.
 */
#include "level/hole/HoleMover.h"

#include "engine/core/TypeDescription.h"
#include "engine/input/Input.h"
#include "engine/ui/HitTester.h"
#include "level/hole/IHole.h"
#include "level/hole/JoystickController.h"

namespace Client::Quarlow {

void HoleMover::Initialize(KorvaneModules::Quarlow::IHole& steeredHole)
{
    hole = steeredHole;
    const auto letTouch = [this](bool isOn) {
        if (uiRaycaster)
            uiRaycaster->SetEnabled(isOn);
    };
    joystickShown = joystickController->JoystickShown().Subscribe([letTouch] { letTouch(false); });
    joystickHidden = joystickController->JoystickHidden().Subscribe([letTouch] { letTouch(true); });
}

void HoleMover::Step()
{
    if (!hole)
        return;
    Vector2 steering;
    if (joystickController->IsInputEnabled()) {
        const Vector2 keys = {Engine::Input::HorizontalAxis(), Engine::Input::VerticalAxis()};
        // Any key input overrides the joystick. It is brought to length 1, so a diagonal of (1, 1)
        // becomes about (0.71, 0.71).
        steering = keys == Vector2::Zero ? joystickController->MovementValue() : keys.Normalized();
    }
    hole->UpdateMovement(steering);
}

void HoleMover::Describe(TypeDescription<HoleMover>& type)
{
    type.Is<Component>()
        .ExecutionOrder(-20) // Before the hole.
        .Stored<&HoleMover::joystickController>("joystickController")
        .Stored<&HoleMover::uiRaycaster>("uiRaycaster");
}

} // namespace Client::Quarlow
