/*
 * Holds the item registry and the distributor that a composed system offers to others.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "economy/items/GameItemConsumerRegistry.h"
#include "economy/items/IGameItemsDistributor.h"

namespace KorvaneModules::GameItems {

struct GameItemsSystem final : SystemComposition::ISystemComposer {
    GameItemsSystem();

    // Has to stay above the distributor: members are initialised in this order, and the
    // distributor is built from the registry.
    Ref<IGameItemConsumerRegistry> gameItemConsumerRegistry;
    Ref<IGameItemsDistributor> gameItemsDistributor;

    static void Describe(TypeDescription<GameItemsSystem>& type);
};

} // namespace KorvaneModules::GameItems
