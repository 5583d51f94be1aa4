#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/PointerHandler.h"

namespace Engine {

/// Shows a value from 0 at its left to 1 at its right. Touch targets on or below it let a finger set it.
class Slider final : public Component, public IPointerHandler, public IDragHandler {
public:
    /// Of the kind `Filled`.
    Handle<Image> fill;
    /// Travels from one side of its parent to the other.
    Handle<UiRect> knob;
    bool isInteractable = true;

    float Value() const { return value; }
    /// Held to 0..1.
    void SetValue(float newValue);

    void PointerDown(const PointerEvent& event) override { Follow(event); }
    void PointerUp(const PointerEvent&) override { }
    void PointerClick(const PointerEvent&) override { }
    void BeginDrag(PointerEvent&) override { }
    void Drag(PointerEvent& event) override { Follow(event); }
    void EndDrag(PointerEvent&) override { }
    void LateUpdate() override { SetValue(value); }

    static void Describe(TypeDescription<Slider>& type);

    float value = 0.0f;

private:
    void Follow(const PointerEvent& event);
};

} // namespace Engine
