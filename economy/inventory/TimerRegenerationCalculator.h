#pragma once

#include "economy/inventory/InventoryItemsConfig.h"
#include "economy/inventory/MaxItems.h"
#include "economy/inventory/PersistedQuantifiedInventory.h"
#include "services/timers/ITimer.h"

namespace KorvaneModules::InventoryItems {

/// What a regeneration timer that has run out is worth. It may have done so long ago, while the game was closed.
class TimerRegenerationCalculator {
public:
    /// A step, and another for each whole period since; never below 0. A single step may be more than there is room
    /// for.
    static int32_t CalculateAmountOfItemsToRegenerate(const TimeTracking::ITimer& timer,
        const IQuantifiedInventory& quantifiedInventory, const ItemToRegenerate& entry, const IMaxItems& maxItems);
    /// What is left of the period that has begun; 0 for a period that is not above 0.
    static int32_t GetRemainingTimeForNextItem(const TimeTracking::ITimer& timer, const ItemToRegenerate& entry);
};

} // namespace KorvaneModules::InventoryItems
