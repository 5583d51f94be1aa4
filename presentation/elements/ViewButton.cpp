/*
 * Merges the clicks of several scene objects into one event. `Clicked` creates the shared
 * `Binding` when there is none and offers each object a callback through the
 * `ButtonBinderRegistry`; a click, or `InvokeClick`, then raises the binding's event. Handlers
 * belong to the binding, not to the objects, so `Clear` drops them while the objects stay bound.
 */
#include "presentation/elements/ViewButton.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "presentation/elements/ButtonBinderRegistry.h"

#include <set>

namespace Client {

namespace {

void LogClick(const Handle<SceneObject>& button)
{
    Engine::Log::Plain("ViewButton {} clicked", button ? button->Name() : "");
}

} // namespace

struct ViewButton::Binding {
    Event<> clicked;
    std::set<Handle<SceneObject>> bound;
};

ViewButton::ViewButton(const ViewButton& other)
    : button(other.button)
    , additional(other.additional)
{
}

ViewButton& ViewButton::operator=(const ViewButton& other)
{
    // Without this check, assigning a button to itself would drop its handlers below.
    if (this == &other)
        return *this;
    button = other.button;
    additional = other.additional;
    binding = nullptr;
    return *this;
}

Event<>& ViewButton::Clicked()
{
    if (!binding)
        binding = std::make_shared<Binding>();
    // The callback holds the binding weakly; a shared pointer would keep it alive for as long as
    // the callback exists.
    const auto click = [named = button, weak = std::weak_ptr(binding)] {
        LogClick(named);
        if (const std::shared_ptr<Binding> alive = weak.lock())
            alive->clicked.Raise();
    };
    const auto bind = [&](const Handle<SceneObject>& object) {
        // An object that could not be bound stays out of `bound`, so the next `Clicked` tries it
        // again.
        if (!binding->bound.contains(object) && ButtonBinderRegistry::Instance().TryBind(object, click))
            binding->bound.insert(object);
    };
    bind(button);
    for (const Handle<SceneObject>& object : additional)
        bind(object);
    return binding->clicked;
}

void ViewButton::Clear()
{
    if (binding)
        binding->clicked.Clear();
}

void ViewButton::InvokeClick() const
{
    LogClick(button);
    if (binding)
        binding->clicked.Raise();
}

void ViewButton::Describe(TypeDescription<ViewButton>& type)
{
    type.Stored<&ViewButton::button>("button").Stored<&ViewButton::additional>("additional", Engine::Optional);
}

} // namespace Client
