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

/// The configuration module of the inventory.
struct InventoryItemsConfig {
    /// The first one of an item counts; without one there is no limit.
    std::vector<ItemLimit> ItemLimits;

    static void Describe(TypeDescription<InventoryItemsConfig>& type);
};

} // namespace KorvaneModules::InventoryItems
