#pragma once

#include "economy/items/GameItemAmount.h"

namespace KorvaneModules::InventoryItems {

/// Items of the inventory as game items.
struct InventoryGameItems {
    static constexpr const char* DOMAIN = "Inventory";

    static GameItems::GameItemAmount AmountOf(std::string_view item, int32_t amount)
    {
        return {{DOMAIN, std::string(item)}, amount};
    }
};

} // namespace KorvaneModules::InventoryItems
