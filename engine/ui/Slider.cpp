/*
 * Holds a value in 0..1 and shows it as an image's fill and a knob's place. Presses and drags set
 * it from where the finger lies along the track, and LateUpdate applies it again, so that direct
 * writes to the public field show too.
 */
#include "engine/ui/Slider.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

void Slider::SetValue(float newValue)
{
    value = newValue > 0.0f ? Clamp01(newValue) : 0.0f; // This way round not-a-number is 0 too.
    if (fill)
        fill->SetFillAmount(value);
    if (knob)
        knob->SetAnchors({value, knob->anchorMin.y}, {value, knob->anchorMax.y});
}

void Slider::Follow(const PointerEvent& event)
{
    if (!isInteractable)
        return;
    // The knob's anchors are fractions of its parent, so the finger is measured there; without a
    // knob the slider's own rectangle serves.
    const auto& track = dynamic_cast<const UiRect&>(knob ? *knob->Parent() : GetTransform());
    const Rect rect = track.GetRect();
    SetValue(InverseLerp(rect.XMin(), rect.XMax(), track.ScreenToLocal(event.position).x));
}

void Slider::Describe(TypeDescription<Slider>& type)
{
    type.Is<Component, IPointerHandler, IDragHandler>()
        .Requires<UiRect>()
        .Stored<&Slider::fill>("fill", Optional)
        .Stored<&Slider::knob>("knob", Optional)
        .Stored<&Slider::isInteractable>("isInteractable")
        .Stored<&Slider::value>("value");
}

} // namespace Engine
