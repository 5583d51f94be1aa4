#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/UiRect.h"

/// The joystick's ring and the knob inside it.
class JoystickVisuals final : public Engine::Component {
public:
    /// Anchored to the lower left corner of the canvas.
    Engine::Handle<Engine::UiRect> ring;
    /// Placed relative to the ring.
    Engine::Handle<Engine::UiRect> knob;

    Engine::UiRect& Ring() const { return *ring; }
    Engine::UiRect& Knob() const { return *knob; }
    void SetVisualsActive(bool active);

    static void Describe(Engine::TypeDescription<JoystickVisuals>& type);
};
