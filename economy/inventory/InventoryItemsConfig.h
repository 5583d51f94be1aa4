#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::InventoryItems {

struct ItemLimit {
    std::string Item;
    int32_t AmountLimit = 0;

    static void Describe(TypeDescription<ItemLimit>& type);
};

/// An item that comes back by itself, up to its limit.
struct ItemToRegenerate {
    std::string Item;
    /// Between two steps. Unless it is above 0, no timer starts.
    int32_t RegenerationTimeInSeconds = 0;
    /// With each step.
    int32_t AmountToRegenerate = 0;
    /// After a step that was noticed late, the next keeps the old rhythm; otherwise it takes a whole period.
    bool RestartIfNotAtMax = false;

    static void Describe(TypeDescription<ItemToRegenerate>& type);
};

/// The configuration module of the inventory.
struct InventoryItemsConfig {
    /// Up to where items come back by themselves. The first one of an item counts; without one there is no limit.
    std::vector<ItemLimit> ItemLimits;
    /// The first one of an item counts.
    std::vector<ItemToRegenerate> ItemsToRegenerate;

    /// Entries without a number above 0, or about no item of the game, don't count: lives would never come back, or
    /// have no limit. So the shipped ones hold where there is none. A period of more than a day holds, but is named.
    static std::vector<std::string> Mend(InventoryItemsConfig& module, const InventoryItemsConfig& shipped);
    static void Describe(TypeDescription<InventoryItemsConfig>& type);
};

} // namespace KorvaneModules::InventoryItems
