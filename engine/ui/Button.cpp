#include "engine/ui/Button.h"

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"

#include <charconv>

namespace Engine {

namespace {

constexpr float OffGreyness = 0.9f;

template <class T> bool ReadNumber(const std::string& text, void* value)
{
    const char* const end = text.data() + text.size();
    T number = {};
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || rest != end)
        return false;
    *static_cast<T*>(value) = number;
    return true;
}

/// The constant of an action as what its operation takes. False when the text doesn't fit.
bool ReadConstant(const ValueType& type, const std::string& text, void* value)
{
    switch (type.kind) {
    case ValueKind::Text:
        *static_cast<std::string*>(value) = text;
        return true;
    case ValueKind::Bool:
        *static_cast<bool*>(value) = text == "true";
        return text == "true" || text == "false";
    case ValueKind::Int32:
        return ReadNumber<int32_t>(text, value);
    case ValueKind::UInt32:
        return ReadNumber<uint32_t>(text, value);
    case ValueKind::Int64:
        return ReadNumber<int64_t>(text, value);
    case ValueKind::Float:
        return ReadNumber<float>(text, value);
    case ValueKind::Double:
        return ReadNumber<double>(text, value);
    case ValueKind::Enumeration: {
        const TypeInfo* const info = Types::Find(type.id);
        const TypeInfo::EnumerationValue* const named = info ? info->FindValue(text) : nullptr;
        if (named)
            type.setNumber(value, named->number);
        return named;
    }
    case ValueKind::Reference: {
        const AnyRef asset = text.starts_with('@') ? Resources::LoadAny(text.substr(1)) : nullptr;
        return asset && type.setReference(value, asset);
    }
    default:
        return false;
    }
}

void Call(const ButtonAction& action, const SceneObject& button)
{
    Component* const target = action.target.Get();
    if (!action.target) {
        Log::Error("{}: the target of \"{}\" is not there", button.Path(), action.operation);
        return;
    }
    const TypeInfo& info = target->Class();
    const TypeInfo::Operation* const operation = info.FindOperation(action.operation);
    if (!operation) {
        Log::Error("{}: {} has no operation \"{}\"", button.Path(), info.fullName, action.operation);
        return;
    }
    std::shared_ptr<void> argument;
    if (operation->argument) {
        argument = operation->argument->create();
        if (!ReadConstant(*operation->argument, action.argument, argument.get())) {
            Log::Error("{}: \"{}\" is nothing that {}.{} takes", button.Path(), action.argument, info.fullName,
                action.operation);
            return;
        }
    }
    info.Call(action.operation, dynamic_cast<void*>(target), argument.get());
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
    isPlain = isInteractable && !pressed;
}

void Button::Disabled()
{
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
