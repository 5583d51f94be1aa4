#pragma once

#include "economy/inventory/IInventory.h"
#include "economy/inventory/MaxItems.h"
#include "economy/inventory/PersistedQuantifiedInventory.h"
#include "economy/inventory/UnlimitedInventory.h"

namespace KorvaneModules::InventoryItems {

class Inventory final : public IInventory {
public:
    Inventory(Ref<Korvane::IUserSettings> userSettings,
        Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    Event<const InventoryChangedData&>& InventoryChanged() override { return quantifiedInventory.InventoryChanged(); }
    Event<const std::string&>& UnlimitedItemTimeAdded() override { return unlimitedItemTimeAdded; }

    bool IsEligibleForUse(std::string_view item) const override;
    int32_t GetAmount(std::string_view item) const override { return quantifiedInventory.GetAmount(item); }
    void Add(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    void Consume(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    bool HasEnough(std::string_view item, int32_t requiredAmount) const override;
    int32_t GetMaxAllowedAmount(std::string_view item) const override { return maxItems.MaxAllowed(item); }

    bool HasFreeToken(std::string_view item) const override;
    void AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    void ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) override;

    bool IsItemCurrentlyUnlimited(std::string_view item) const override { return UnlimitedSecondsLeft(item) > 0; }
    int32_t UnlimitedSecondsLeft(std::string_view item) const override;
    void AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext) override;

private:
    const MaxItems maxItems;
    PersistedQuantifiedInventory quantifiedInventory;
    UnlimitedInventory unlimitedInventory;
    Event<const std::string&> unlimitedItemTimeAdded;
};

} // namespace KorvaneModules::InventoryItems
