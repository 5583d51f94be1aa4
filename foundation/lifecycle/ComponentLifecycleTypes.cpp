/*
 * Adds both broadcasting component types to the type module that the caller hands in.
 */
#include "foundation/FoundationTypes.h"

#include "engine/types/TypeModule.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace KorvaneModules::ComponentLifecycle {

void RegisterComponentLifecycleTypes(Engine::TypeModule& module)
{
    module.Add<LifecycleBroadcaster, ComponentLifecycleBroadcaster>();
}

} // namespace KorvaneModules::ComponentLifecycle
