#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::InventoryItems {

/// Endings that make an item's name that of its pass, of its free tokens or of the timer that brings it back.
struct InventorySuffixes {
    /// Amounts are seconds.
    static constexpr std::string_view UNLIMITED = "_Unlimited";
    static constexpr std::string_view FREE_TOKEN = "_FreeToken";
    static constexpr std::string_view REGENERATION = "_Regeneration";

    /// The name with the ending; a name that ends like that already stays as it is.
    static std::string With(std::string_view item, std::string_view suffix)
    {
        std::string name(item);
        return item.ends_with(suffix) ? name : name.append(suffix);
    }
    static std::string Without(std::string_view name, std::string_view suffix)
    {
        if (name.ends_with(suffix))
            name.remove_suffix(suffix.size());
        return std::string(name);
    }
};

struct InventoryItemTypeChecker {
    static bool IsUnlimitedItemType(std::string_view item) { return item.ends_with(InventorySuffixes::UNLIMITED); }
    static bool IsTokenItemType(std::string_view item) { return item.ends_with(InventorySuffixes::FREE_TOKEN); }
};

} // namespace KorvaneModules::InventoryItems
