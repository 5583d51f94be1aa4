/*
 * Passes on the size points that a collected element's own component states, as score for the
 * increaser.
 */
#include "level/collection/CustomCollectableHandlingSystem.h"

#include "level/world/Element.h"
#include "level/world/ICollectableForHole.h"
#include "level/world/IWorld.h"

namespace Client {

CustomCollectableHandlingSystem::CustomCollectableHandlingSystem(
    KorvaneModules::Quarlow::IWorld& world, CollectionHoleSizeIncreaser& increaser)
{
    // The handler holds the increaser by reference, so the increaser has to outlive this
    // subscription.
    elementCollected =
        world.ElementCollected().Subscribe([&increaser](const KorvaneModules::Quarlow::Element& element) {
            if (const auto collectable = element.TryGetElementComponent<::Code::Client::Quarlow::ICollectableForHole>())
                increaser.AddScore(collectable->SizePoints());
        });
}

} // namespace Client
