/*
 * Passes the world's collection event on as a signal of its own if the element carries the losing
 * mark; what follows is up to the subscribers.
 */
#include "level/collection/BombCollectionHandlingSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

namespace Client {

void LoseLevelOnCollection::Describe(TypeDescription<LoseLevelOnCollection>& type)
{
    type.Is<::Code::Client::Quarlow::ElementComponent>();
}

BombCollectionHandlingSystem::BombCollectionHandlingSystem(KorvaneModules::Quarlow::IWorld& world)
{
    // The handler uses `this`, so the subscription is a member. Declared after the event, it is
    // destroyed before it.
    elementCollected = world.ElementCollected().Subscribe([this](const KorvaneModules::Quarlow::Element& element) {
        if (element.HasElementComponent<LoseLevelOnCollection>())
            loseLevelObjectCollected.Raise();
    });
}

} // namespace Client
