/*
 * Passes the steering on to the hole in Step, from the keys or else from the joystick, and
 * switches the interface's hit tester off between the joystick's shown and hidden events.
 * Initialize supplies the hole and makes the subscriptions, so it has to come first.
 */
#include "level/steering/HoleMover.h"

#include "engine/input/Input.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/HitTester.h"
#include "level/hole/IHole.h"
#include "level/steering/JoystickController.h"

#include <utility>

namespace Client::Quarlow {

void HoleMover::Initialize(KorvaneModules::Quarlow::IHole& steeredHole)
{
    hole = steeredHole;
    joystickShown = joystickController->JoystickShown().Subscribe([this] {
        // Remembers whether this object did the switching; a raycaster that was off already is not
        // switched on afterwards.
        hasSwitchedButtonsOff = uiRaycaster && uiRaycaster->IsEnabled();
        if (hasSwitchedButtonsOff)
            uiRaycaster->SetEnabled(false);
    });
    // This also comes when no finger steered; buttons that somebody else has blocked stay so.
    joystickHidden = joystickController->JoystickHidden().Subscribe([this] {
        if (std::exchange(hasSwitchedButtonsOff, false) && uiRaycaster)
            uiRaycaster->SetEnabled(true);
    });
}

void HoleMover::Step()
{
    if (!hole)
        return;
    Vector2 steering;
    if (joystickController->IsInputEnabled()) {
        const Vector2 keys = {Engine::Input::HorizontalAxis(), Engine::Input::VerticalAxis()};
        // Keys are normalized, so (1, 1) becomes about (0.71, 0.71) and a diagonal is no faster
        // than a straight line. The joystick's value keeps its length.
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
