#include "meta/hud/MainLevelInput.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/HitTester.h"
#include "level/steering/JoystickController.h"

namespace Client::Quarlow {

void MainLevelInput::AllowInput()
{
    areButtonsAllowed = true;
    joystickController->AllowInput();
    uiRaycaster->SetEnabled(true);
}

void MainLevelInput::BlockInput()
{
    areButtonsAllowed = false;
    joystickController->BlockInput(); // first: letting go of a finger switches the buttons on again
    uiRaycaster->SetEnabled(false);
}

void MainLevelInput::BlockJoystickInput()
{
    joystickController->BlockInput();
}

void MainLevelInput::AllowJoystickInput()
{
    joystickController->AllowInput();
}

bool MainLevelInput::IsJoystickInputAllowed() const
{
    return joystickController->IsInputEnabled();
}

void MainLevelInput::Describe(TypeDescription<MainLevelInput>& type)
{
    type.Is<Component, IInput>()
        .Stored<&MainLevelInput::joystickController>("joystickController")
        .Stored<&MainLevelInput::uiRaycaster>("uiRaycaster");
}

} // namespace Client::Quarlow
