/*
 * Gathers figures from world events: the number of elements once the world is built, and the ids
 * of those collected.
 */
#include "level/collection/EatenElementsCounter.h"

#include "level/world/BaseWorld.h"
#include "level/world/Element.h"

namespace Client {

EatenElementsCounter::EatenElementsCounter(KorvaneModules::Quarlow::BaseWorld& world)
{
    worldBuilt = world.WorldBuilt().Subscribe(
        [this, &world] { amountOfElementsAtLevelStart = static_cast<int>(world.Elements().IterateElements().size()); });
    // Keeps the id and not the element, which may be gone later.
    elementCollected = world.ElementCollected().Subscribe(
        [this](const KorvaneModules::Quarlow::Element& element) { eatenElementIds.push_back(element.Id()); });
}

} // namespace Client
