#pragma once

#include "economy/inventory/IInventory.h"

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules::InventoryItems {

/// Amounts of items by name. Knows no limits but that of the number.
class IQuantifiedInventory {
public:
    virtual ~IQuantifiedInventory() = default;

    virtual Event<const InventoryChangedData&>& InventoryChanged() = 0;
    /// Throws for a negative amount.
    virtual void Add(std::string_view item, int32_t amount) = 0;
    /// At most what is held; the sign of the amount doesn't matter.
    virtual void Consume(std::string_view item, int32_t amount) = 0;
    virtual int32_t GetAmount(std::string_view item) const = 0;
};

/// Keeps them in the player's settings.
class PersistedQuantifiedInventory final : public IQuantifiedInventory {
public:
    explicit PersistedQuantifiedInventory(Ref<Korvane::IUserSettings> userSettings);

    Event<const InventoryChangedData&>& InventoryChanged() override { return inventoryChanged; }
    void Add(std::string_view item, int32_t amount) override;
    void Consume(std::string_view item, int32_t amount) override;
    int32_t GetAmount(std::string_view item) const override;

private:
    void Store(std::string_view item, int32_t amount, int32_t change);

    const Ref<Korvane::IUserSettings> userSettings;
    Event<const InventoryChangedData&> inventoryChanged;
};

} // namespace KorvaneModules::InventoryItems
