#pragma once

#include "engine/ui/PointerHandler.h"
#include "engine/ui/UiRect.h"
#include "foundation/EngineNames.h"

namespace Client::UI {

/// Lets the button beside it give way under the finger and bounce back. What takes the touch keeps its size, so that no
/// finger slips off a button that shrinks.
class PressEffect final : public Component, public Engine::IPointerHandler {
public:
    /// Shrinks a little; its authored scale is 1.
    Handle<Transform> body;
    float pressedScale = 0.95f;
    /// Sinks by `depth` canvas units.
    Handle<Engine::UiRect> face;
    float depth = 12.0f;

    void PointerDown(const Engine::PointerEvent& event) override;
    void PointerUp(const Engine::PointerEvent&) override { isPressed = false; }
    void PointerClick(const Engine::PointerEvent&) override { }
    void Update() override;
    void Disabled() override;

    static void Describe(TypeDescription<PressEffect>& type);

private:
    /// 0 at rest, 1 pressed; below 0 while it bounces.
    void Show(float value);

    bool isPressed = false;
    float amount = 0.0f;
    float sinceRelease = 0.0f; // seconds
};

} // namespace Client::UI
