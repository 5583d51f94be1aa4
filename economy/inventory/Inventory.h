/*
 * Declares the inventory that the rest of the game sees, put together from a counted store, a
 * store of passes, the limits and the regeneration. Simple questions are forwarded right here;
 * those that need a suffixed name are answered in the source file. Events about passes are raised
 * anew under the item's plain name, whereas changes of amounts come straight from the counted
 * store.
 */
#pragma once

#include "economy/inventory/IInventory.h"
#include "economy/inventory/MaxItems.h"
#include "economy/inventory/PersistedQuantifiedInventory.h"
#include "economy/inventory/QuantifiedItemRegeneration.h"
#include "economy/inventory/UnlimitedInventory.h"

namespace KorvaneModules::Purchasing {
class IShop;
}

namespace KorvaneModules::InventoryItems {

/// Reads its stores, and changes them only by way of the shop, which logs the change and hands it to
/// `InventoryGameItemHandler`.
class Inventory final : public IInventory {
public:
    Inventory(Ref<Purchasing::IShop> shop, Ref<IMaxItems> maxItems, Ref<IQuantifiedInventory> quantifiedInventory,
        Ref<IUnlimitedInventory> unlimitedInventory, Ref<IQuantifiedItemRegeneration> regeneration);

    // This is the counted store's own event, so names arrive as stored: a used token is reported
    // as "Life_FreeToken". Time added to a pass doesn't show up here.
    Event<const InventoryChangedData&>& InventoryChanged() override { return quantifiedInventory->InventoryChanged(); }
    Event<const std::string&>& UnlimitedItemTimeAdded() override { return unlimitedItemTimeAdded; }
    Event<const std::string&>& UnlimitedItemTimerExpired() override { return unlimitedItemTimerExpired; }

    bool IsEligibleForUse(std::string_view item) const override;
    // The name is taken as it is. Tokens and passes of the item don't count towards its amount.
    int32_t GetAmount(std::string_view item) const override { return quantifiedInventory->GetAmount(item); }
    void Add(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    void Consume(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    bool HasEnough(std::string_view item, int32_t requiredAmount) const override;
    // `Add` doesn't ask for this limit, so an amount may well be above it.
    int32_t GetMaxAllowedAmount(std::string_view item) const override { return maxItems->MaxAllowed(item); }

    bool HasFreeToken(std::string_view item) const override;
    void AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) override;
    void ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext) override;

    bool IsItemCurrentlyUnlimited(std::string_view item) const override;
    int32_t UnlimitedSecondsLeft(std::string_view item) const override;
    void AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext) override;

    bool IsItemRegenerating(std::string_view item) const override { return regeneration->IsItemRegenerating(item); }
    int32_t GetSecondsLeftUntilItemRegenerate(std::string_view item) const override;

private:
    const Ref<Purchasing::IShop> shop;
    const Ref<IMaxItems> maxItems;
    // Must be the same two stores that `InventoryGameItemHandler` writes to; with others, what the
    // shop delivers would not be seen here.
    const Ref<IQuantifiedInventory> quantifiedInventory;
    const Ref<IUnlimitedInventory> unlimitedInventory;
    const Ref<IQuantifiedItemRegeneration> regeneration;
    Event<const std::string&> unlimitedItemTimeAdded;
    Event<const std::string&> unlimitedItemTimerExpired;
    // Declared after the events that their handlers raise, so that on destruction the
    // subscriptions go first.
    Subscription passAdded;
    Subscription passExpired;
};

} // namespace KorvaneModules::InventoryItems
