/*
 * Turns the engine's component callbacks into `LifecycleBroadcasting` notifications, which the
 * lifecycle handlers subscribe to. `LifecycleBroadcaster` passes its scene object, whose
 * components the handlers then go through; `ComponentLifecycleBroadcaster` passes only itself.
 * Neither keeps any state.
 */
#include "foundation/lifecycle/LifecycleBroadcaster.h"

#include "foundation/lifecycle/LifecycleBroadcasting.h"

namespace KorvaneModules::ComponentLifecycle {

void LifecycleBroadcaster::Describe(Engine::TypeDescription<LifecycleBroadcaster>& type)
{
    type.Is<Engine::Component>();
}

void LifecycleBroadcaster::Created()
{
    // `Created` is what handlers with `Awake` timing hear of.
    LifecycleBroadcasting::NotifySceneObjectAwakened(GetSceneObject());
}

void LifecycleBroadcaster::Start()
{
    LifecycleBroadcasting::NotifySceneObjectStarted(GetSceneObject());
}

void LifecycleBroadcaster::Destroyed()
{
    // Handlers with `Awake` and with `Start` timing both tear down on this one; those with
    // `EnableDisable` use `Disabled` instead.
    LifecycleBroadcasting::NotifySceneObjectWillBeDestroyed(GetSceneObject());
}

void LifecycleBroadcaster::Enabled()
{
    LifecycleBroadcasting::NotifySceneObjectEnabled(GetSceneObject());
}

void LifecycleBroadcaster::Disabled()
{
    LifecycleBroadcasting::NotifySceneObjectDisabled(GetSceneObject());
}

void ComponentLifecycleBroadcaster::Describe(Engine::TypeDescription<ComponentLifecycleBroadcaster>& type)
{
    type.Is<Engine::Component>();
}

void ComponentLifecycleBroadcaster::Created()
{
    // Goes out as a plain component; each handler casts it to its own `T` and ignores a mismatch.
    LifecycleBroadcasting::NotifyComponentAwakened(*this);
}

void ComponentLifecycleBroadcaster::Start()
{
    LifecycleBroadcasting::NotifyComponentStarted(*this);
}

void ComponentLifecycleBroadcaster::Destroyed()
{
    LifecycleBroadcasting::NotifyComponentWillBeDestroyed(*this);
}

void ComponentLifecycleBroadcaster::Enabled()
{
    LifecycleBroadcasting::NotifyComponentEnabled(*this);
}

void ComponentLifecycleBroadcaster::Disabled()
{
    LifecycleBroadcasting::NotifyComponentDisabled(*this);
}

} // namespace KorvaneModules::ComponentLifecycle
