/*
 * Turns pointer events into clicks and the button's state into a tint. A press and a release only
 * flip `pressed`; LateUpdate reads it afterwards and colours the graphics through ShowState. Click
 * runs the authored actions first and the subscribed handlers after them, each under a guard of
 * its own, so one that throws doesn't keep the next from running.
 */
#include "engine/ui/Button.h"

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/resources/AuthoredCall.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <optional>
#include <stdexcept>

namespace Engine {

namespace {

constexpr float OffGreyness = 0.9f;

void Call(const ButtonAction& action, const SceneObject& button)
{
    if (!action.target) {
        Log::Error("{}: the target of \"{}\" is not there", button.Path(), action.operation);
        return;
    }
    // Built inside the try but run outside it, so that only a badly authored action is logged
    // here; an std::invalid_argument from the operation itself goes on to the guard in Click.
    std::optional<AuthoredCall> call;
    try {
        call.emplace(*action.target, action.operation, action.argument);
    } catch (const std::invalid_argument& fault) {
        Log::Error("{}: {}", button.Path(), fault.what());
        return;
    }
    (*call)();
}

} // namespace

void ButtonAction::Describe(TypeDescription<ButtonAction>& type)
{
    type.Stored<&ButtonAction::target>("target")
        .Stored<&ButtonAction::operation>("operation")
        .Stored<&ButtonAction::argument>("argument", Optional);
}

void Button::Click()
{
    // Asked once, before the first action: one that switches the button off doesn't stop the
    // actions after it.
    if (!isInteractable || !IsActiveAndEnabled())
        return;
    // A handler may destroy the button; its memory stays until the end of the frame.
    for (const ButtonAction& action : std::vector<ButtonAction>(actions))
        Guard::Run([&] { Call(action, GetSceneObject()); });
    clicked.RaiseEach([](const auto& handler) { Guard::Run(handler); });
}

void Button::PointerDown(const PointerEvent&)
{
    pressed = true;
}

void Button::PointerUp(const PointerEvent&)
{
    pressed = false;
}

void Button::PointerClick(const PointerEvent&)
{
    Click();
}

void Button::Enabled()
{
    // Without this LateUpdate could take the normal colour for shown and skip it.
    isPlain = false;
    LateUpdate();
}

void Button::LateUpdate()
{
    if (!isInteractable)
        ShowState(offColor, OffGreyness);
    else if (pressed)
        ShowState(pressedColor, 0.0f);
    else if (!isPlain)
        ShowState(normalColor, 0.0f);
    // The normal colour is set once, on the way back from another state, while the pressed and off
    // colours are set again each frame.
    isPlain = isInteractable && !pressed;
}

void Button::Disabled()
{
    // A button disabled while held would otherwise come back looking pressed.
    pressed = false;
    ShowState(normalColor, 0.0f);
}

void Button::ShowState(Color tint, float greyness)
{
    const SceneObject& shown = targetGraphic ? targetGraphic->GetSceneObject() : GetSceneObject();
    for (const Handle<Graphic>& graphic : shown.FindAllBelow<Graphic>(Search::All))
        graphic->SetTint(tint, greyness);
}

void Button::Describe(TypeDescription<Button>& type)
{
    type.Is<Component, IPointerHandler>()
        .Stored<&Button::isInteractable>("isInteractable")
        .Stored<&Button::targetGraphic>("targetGraphic", Optional)
        .Stored<&Button::normalColor>("normalColor")
        .Stored<&Button::pressedColor>("pressedColor")
        .Stored<&Button::offColor>("offColor")
        .Stored<&Button::actions>("actions");
}

} // namespace Engine
