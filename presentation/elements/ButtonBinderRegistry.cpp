/*
 * Keeps the one registry of button binders and tries them in turn until one accepts the object.
 */
#include "presentation/elements/ButtonBinderRegistry.h"

#include "engine/StartHooks.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client {

namespace {

ButtonBinderRegistry instance;

} // namespace

IButtonBinderRegistry& ButtonBinderRegistry::Instance()
{
    return instance;
}

void ButtonBinderRegistry::StaticReload()
{
    // Assigns into the same object, so references from `Instance` stay valid while the binders
    // registered so far are dropped.
    instance = {};
}

void ButtonBinderRegistry::Register(Ref<IButtonBinder> binder)
{
    binders.push_back(std::move(binder));
}

bool ButtonBinderRegistry::TryBind(const Handle<SceneObject>& buttonObject, const std::function<void()>& action)
{
    // `any_of` stops at the first success, so the binder registered earliest wins and an object is
    // bound once per call.
    return buttonObject
        && std::ranges::any_of(binders, [&](const auto& binder) { return binder->TryBind(buttonObject, action); });
}

void ButtonBinderRegistry::Describe(TypeDescription<ButtonBinderRegistry>& type)
{
    type.Attribute(Engine::FirstSceneHook{&StaticReload});
}

} // namespace Client
