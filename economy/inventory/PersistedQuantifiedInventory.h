#pragma once

#include "economy/inventory/IInventory.h"

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules::InventoryItems {

/// Amounts of items in the player's settings. Knows no limits but that of the number.
class PersistedQuantifiedInventory {
public:
    explicit PersistedQuantifiedInventory(Ref<Korvane::IUserSettings> userSettings);

    Event<const InventoryChangedData&>& InventoryChanged() { return inventoryChanged; }
    int32_t GetAmount(std::string_view item) const;
    /// Throws for a negative amount.
    void Add(std::string_view item, int32_t amount);
    /// At most what is held; the sign of the amount doesn't matter.
    void Consume(std::string_view item, int32_t amount);

private:
    void Store(std::string_view item, int32_t amount, int32_t change);

    const Ref<Korvane::IUserSettings> userSettings;
    Event<const InventoryChangedData&> inventoryChanged;
};

} // namespace KorvaneModules::InventoryItems
