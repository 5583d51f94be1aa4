/*
 * Works out whether buttons and joystick may react, from one flag for each and a count of covers,
 * and passes the result on to the joystick controller and the hit tester. Flags may change under a
 * cover, but input opens only when the count is back at 0.
 */
#include "meta/hud/MainLevelInput.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/HitTester.h"
#include "level/steering/JoystickController.h"

namespace Client::Quarlow {

void MainLevelInput::AllowInput()
{
    areButtonsAllowed = isJoystickAllowed = true;
    SwitchAll();
}

void MainLevelInput::BlockInput()
{
    areButtonsAllowed = isJoystickAllowed = false;
    SwitchAll();
}

void MainLevelInput::BlockJoystickInput()
{
    isJoystickAllowed = false;
    SwitchJoystick();
}

void MainLevelInput::AllowJoystickInput()
{
    isJoystickAllowed = true;
    SwitchJoystick();
}

void MainLevelInput::Cover()
{
    ++covers;
    SwitchAll();
}

void MainLevelInput::Uncover()
{
    // Has to match an earlier `Cover`. Two overlapping covers count 1, 2, 1, 0, and only the last
    // step gives input back.
    --covers;
    SwitchAll();
}

void MainLevelInput::SwitchJoystick()
{
    if (IsJoystickInputAllowed())
        joystickController->AllowInput();
    else
        joystickController->BlockInput();
}

void MainLevelInput::SwitchAll()
{
    SwitchJoystick(); // First: it switches the buttons on when it lets go of a finger.
    uiRaycaster->SetEnabled(AreButtonsAllowed());
}

void MainLevelInput::Describe(TypeDescription<MainLevelInput>& type)
{
    type.Is<Component, IInput>()
        .Stored<&MainLevelInput::joystickController>("joystickController")
        .Stored<&MainLevelInput::uiRaycaster>("uiRaycaster");
}

} // namespace Client::Quarlow
