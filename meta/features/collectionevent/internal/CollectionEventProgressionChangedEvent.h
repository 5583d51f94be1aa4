/*
 * Carries the three numbers of one report on the collection event; Describe gives them the names
 * under which analytics knows them.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace Client::Analytics {

struct CollectionEventProgressionChangedEvent {
    ::KorvaneAnalytics::RequiredParam<int32_t> AmountOfSpecialItemsCollected;
    ::KorvaneAnalytics::RequiredParam<int32_t> AmountOfSpecialItemsSpawned;
    ::KorvaneAnalytics::RequiredParam<int32_t> RewardTierReached;

    static void Describe(TypeDescription<CollectionEventProgressionChangedEvent>& type);
};

} // namespace Client::Analytics
