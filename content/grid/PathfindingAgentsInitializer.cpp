/*
 * Hands elements their entity and world, first those already there and then new ones as they are
 * added. Stop drops the subscription, and a later Start doesn't bring it back. The elements and
 * the bridge are kept by reference and have to outlive this system, while the world is held
 * weakly.
 */
#include "content/grid/PathfindingAgentsInitializer.h"

#include "content/grid/PathfindingAgentElement.h"
#include "engine/scene/SceneObject.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"

namespace Client {

using KorvaneModules::Quarlow::Element;

PathfindingAgentsInitializer::PathfindingAgentsInitializer(
    KorvaneModules::Quarlow::IElements& elements, const Ref<EntityWorld>& ecsWorld, const EcsElementsBridge& bridge)
    : elements(elements)
    , ecsWorld(ecsWorld)
    , bridge(bridge)
{
}

void PathfindingAgentsInitializer::Start()
{
    if (std::exchange(wasStarted, true))
        return;
    for (const Handle<Element>& element : elements.IterateElements()) {
        if (element)
            TryInitialize(*element);
    }
    elementAdded = elements.ElementAdded().Subscribe([this](Element& element) { TryInitialize(element); });
}

void PathfindingAgentsInitializer::TryInitialize(Element& element)
{
    const Handle<PathfindingAgentElement> agent = element.GetSceneObject().Find<PathfindingAgentElement>();
    const EntityInfo* const info = bridge.EntitiesForElements().Find(element);
    // The entity has to be in the bridge by now; an element without one is passed over.
    if (agent && info)
        agent->Initialize(ecsWorld.Lock(), info->Entity);
}

} // namespace Client
