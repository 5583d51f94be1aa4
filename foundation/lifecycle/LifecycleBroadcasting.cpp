/*
 * Keeps five life cycle events for scene objects and five for components, and raises each when its
 * Notify method is called. The whole set lives behind one pointer that `All` returns, and the
 * getters pick their event from there. For a scene object, `Raise` gathers handles to the
 * components and passes them on as a list; for a component, the event gets the component itself.
 * `ResetEvents` swaps the whole set, which ends all subscriptions at once.
 */
#include "foundation/lifecycle/LifecycleBroadcasting.h"

#include "engine/scene/SceneObject.h"

#include <memory>

namespace KorvaneModules::ComponentLifecycle {

namespace {

template <class Event> struct Five {
    Event awakened;
    Event started;
    Event willBeDestroyed;
    Event enabled;
    Event disabled;
};
struct Events {
    Five<LifecycleBroadcasting::SceneObjectEvent> sceneObject;
    Five<LifecycleBroadcasting::ComponentEvent> component;
};

// Gives out the pointer itself by reference, so that `ResetEvents` can put a new set in its place
// and the getters find that one from then on.
std::unique_ptr<Events>& All()
{
    // Built on first use and never deleted, so the events can still be reached while static
    // objects are being destroyed.
    static auto* const events = new std::unique_ptr<Events>(std::make_unique<Events>());
    return *events;
}

void Raise(const LifecycleBroadcasting::SceneObjectEvent& event, const Engine::SceneObject& sceneObject)
{
    // Without handlers the components are not walked and no list is allocated.
    if (event.HandlerCount() == 0)
        return;
    // The list lives only for this call, so a handler that needs it later has to copy it. An
    // object without components still raises the event, with an empty list.
    SceneObjectBehaviours behaviours;
    for (const std::unique_ptr<Engine::Component>& component : sceneObject.Components())
        behaviours.emplace_back(*component);
    event.Raise(behaviours);
}

} // namespace

void LifecycleBroadcasting::ResetEvents()
{
    // The new set is built before the old one is destroyed. References that the getters returned
    // earlier end with the old set, so fetch an event again after a reset, and do not reset from a
    // handler: that would destroy the event being raised.
    All() = std::make_unique<Events>();
}

LifecycleBroadcasting::SceneObjectEvent& LifecycleBroadcasting::SceneObjectAwakened()
{
    return All()->sceneObject.awakened;
}

LifecycleBroadcasting::SceneObjectEvent& LifecycleBroadcasting::SceneObjectStarted()
{
    return All()->sceneObject.started;
}

LifecycleBroadcasting::SceneObjectEvent& LifecycleBroadcasting::SceneObjectWillBeDestroyed()
{
    return All()->sceneObject.willBeDestroyed;
}

LifecycleBroadcasting::SceneObjectEvent& LifecycleBroadcasting::SceneObjectEnabled()
{
    return All()->sceneObject.enabled;
}

LifecycleBroadcasting::SceneObjectEvent& LifecycleBroadcasting::SceneObjectDisabled()
{
    return All()->sceneObject.disabled;
}

LifecycleBroadcasting::ComponentEvent& LifecycleBroadcasting::ComponentAwakened()
{
    return All()->component.awakened;
}

LifecycleBroadcasting::ComponentEvent& LifecycleBroadcasting::ComponentStarted()
{
    return All()->component.started;
}

LifecycleBroadcasting::ComponentEvent& LifecycleBroadcasting::ComponentWillBeDestroyed()
{
    return All()->component.willBeDestroyed;
}

LifecycleBroadcasting::ComponentEvent& LifecycleBroadcasting::ComponentEnabled()
{
    return All()->component.enabled;
}

LifecycleBroadcasting::ComponentEvent& LifecycleBroadcasting::ComponentDisabled()
{
    return All()->component.disabled;
}

void LifecycleBroadcasting::NotifySceneObjectAwakened(const Engine::SceneObject& sceneObject)
{
    Raise(SceneObjectAwakened(), sceneObject);
}

void LifecycleBroadcasting::NotifySceneObjectStarted(const Engine::SceneObject& sceneObject)
{
    Raise(SceneObjectStarted(), sceneObject);
}

void LifecycleBroadcasting::NotifySceneObjectWillBeDestroyed(const Engine::SceneObject& sceneObject)
{
    Raise(SceneObjectWillBeDestroyed(), sceneObject);
}

void LifecycleBroadcasting::NotifySceneObjectEnabled(const Engine::SceneObject& sceneObject)
{
    Raise(SceneObjectEnabled(), sceneObject);
}

void LifecycleBroadcasting::NotifySceneObjectDisabled(const Engine::SceneObject& sceneObject)
{
    Raise(SceneObjectDisabled(), sceneObject);
}

void LifecycleBroadcasting::NotifyComponentAwakened(Engine::Component& component)
{
    ComponentAwakened().Raise(component);
}

void LifecycleBroadcasting::NotifyComponentStarted(Engine::Component& component)
{
    ComponentStarted().Raise(component);
}

void LifecycleBroadcasting::NotifyComponentWillBeDestroyed(Engine::Component& component)
{
    ComponentWillBeDestroyed().Raise(component);
}

void LifecycleBroadcasting::NotifyComponentEnabled(Engine::Component& component)
{
    ComponentEnabled().Raise(component);
}

void LifecycleBroadcasting::NotifyComponentDisabled(Engine::Component& component)
{
    ComponentDisabled().Raise(component);
}

} // namespace KorvaneModules::ComponentLifecycle
