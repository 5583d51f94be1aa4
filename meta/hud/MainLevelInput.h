#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/IMainLevelsGameView.h"

namespace Engine {
class HitTester;
}

class JoystickController;

namespace Client::Quarlow {

class MainLevelInput final : public Component, public IInput {
public:
    Handle<JoystickController> joystickController;
    /// Routes touches to the view's buttons.
    Handle<Engine::HitTester> uiRaycaster;

    void AllowInput() override;
    void BlockInput() override;
    void BlockJoystickInput() override;
    void AllowJoystickInput() override;
    void Cover() override;
    void Uncover() override;
    bool AreButtonsAllowed() const override { return areButtonsAllowed && covers == 0; }
    bool IsJoystickInputAllowed() const override { return isJoystickAllowed && covers == 0; }

    static void Describe(TypeDescription<MainLevelInput>& type);

private:
    void SwitchJoystick();
    void SwitchAll();

    bool areButtonsAllowed = true; // The hit tester doesn't tell: it is also off while a finger steers.
    bool isJoystickAllowed = false;
    int covers = 0;
};

} // namespace Client::Quarlow
