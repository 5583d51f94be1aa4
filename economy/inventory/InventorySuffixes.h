#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::InventoryItems {

/// Endings that make an item's name that of its pass or of its free tokens.
struct InventorySuffixes {
    /// Amounts are seconds.
    static constexpr std::string_view UNLIMITED = "_Unlimited";
    static constexpr std::string_view FREE_TOKEN = "_FreeToken";

    /// With the ending, which is never there twice.
    static std::string With(std::string_view item, std::string_view suffix)
    {
        std::string name(item);
        return item.ends_with(suffix) ? name : name.append(suffix);
    }
};

struct InventoryItemTypeChecker {
    static bool IsUnlimitedItemType(std::string_view item) { return item.ends_with(InventorySuffixes::UNLIMITED); }
    static bool IsTokenItemType(std::string_view item) { return item.ends_with(InventorySuffixes::FREE_TOKEN); }
};

} // namespace KorvaneModules::InventoryItems
