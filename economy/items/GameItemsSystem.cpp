/*
 * Builds the consumer registry and the distributor on top of it, and describes both as what the
 * system gives.
 */
#include "economy/items/GameItemsSystem.h"

#include "economy/items/GameItemsDistributor.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::GameItems {

// Both use the same registry, so what is registered through the one is reached by the other.
GameItemsSystem::GameItemsSystem()
    : gameItemConsumerRegistry(MakeRef<GameItemConsumerRegistry>())
    , gameItemsDistributor(MakeRef<GameItemsDistributor>(gameItemConsumerRegistry))
{
}

void GameItemsSystem::Describe(TypeDescription<GameItemsSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&GameItemsSystem::gameItemConsumerRegistry>("gameItemConsumerRegistry")
        .Gives<&GameItemsSystem::gameItemsDistributor>("gameItemsDistributor");
}

} // namespace KorvaneModules::GameItems
