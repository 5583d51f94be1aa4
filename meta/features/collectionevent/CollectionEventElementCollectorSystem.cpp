/*
 * Listens to the world for collected elements, keeps those whose id is the event's at that moment
 * and passes the id on to its own listeners.
 */
#include "meta/features/collectionevent/CollectionEventElementCollectorSystem.h"

#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"

namespace Client {

using KorvaneModules::Quarlow::Element;

// The subscription is the last member, so it is destroyed first, before the list and the event
// that its callback uses.
CollectionEventElementCollectorSystem::CollectionEventElementCollectorSystem(
    Ref<ICollectionEventInfo> info, KorvaneModules::Quarlow::IWorld& world)
    : info(std::move(info))
    , elementCollected(world.ElementCollected().Subscribe([this](Element& element) { OnElementCollected(element); }))
{
}

void CollectionEventElementCollectorSystem::OnElementCollected(Element& element)
{
    if (element.Id() != info->ElementPrefabId())
        return;
    // Stored before the event is raised, so a listener already finds the element in
    // ElementsCollected.
    elementsCollected.emplace_back(element);
    collectionElementCollected.Raise(element.Id());
}

} // namespace Client
