#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class HitTester;
}

namespace KorvaneModules::Quarlow {
class IHole;
}

class JoystickController;

namespace Client::Quarlow {

/// Steers the hole by the joystick, or by the keyboard when a key is held.
class HoleMover final : public Component {
public:
    Handle<JoystickController> joystickController;
    /// Of the level's interface: off while a finger steers, so that no button reacts to it.
    Handle<Engine::HitTester> uiRaycaster;

    /// Until then nothing moves.
    void Initialize(KorvaneModules::Quarlow::IHole& hole);

    void Step() override;

    static void Describe(TypeDescription<HoleMover>& type);

private:
    Handle<KorvaneModules::Quarlow::IHole> hole; // The world may go before the interface.
    bool hasSwitchedButtonsOff = false;
    Subscription joystickShown;
    Subscription joystickHidden;
};

} // namespace Client::Quarlow
