#include "economy/inventory/Inventory.h"

#include "economy/inventory/InventorySuffixes.h"

#include <algorithm>

namespace KorvaneModules::InventoryItems {

namespace {

std::string FreeTokenOf(std::string_view item)
{
    return InventorySuffixes::With(item, InventorySuffixes::FREE_TOKEN);
}

std::string_view ItemOfPass(std::string_view item)
{
    if (InventoryItemTypeChecker::IsUnlimitedItemType(item))
        item.remove_suffix(InventorySuffixes::UNLIMITED.size());
    return item;
}

} // namespace

Inventory::Inventory(Ref<Korvane::IUserSettings> userSettings,
    Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : maxItems(std::move(configurationRepositoryGetter))
    , quantifiedInventory(std::move(userSettings))
{
}

bool Inventory::IsEligibleForUse(std::string_view item) const
{
    return GetAmount(item) > 0 || IsItemCurrentlyUnlimited(item) || HasFreeToken(item);
}

void Inventory::Add(std::string_view item, int32_t amount, std::string_view)
{
    const int32_t current = GetAmount(item);
    const int32_t limit = GetMaxAllowedAmount(item);
    if (int64_t(current) + amount > limit) {
        amount = limit - std::min(current, limit);
        if (amount <= 0)
            return;
    }
    if (amount < 0)
        return;
    if (InventoryItemTypeChecker::IsUnlimitedItemType(item)) {
        const std::string freelyUsed(ItemOfPass(item));
        unlimitedInventory.Add(freelyUsed, amount);
        unlimitedItemTimeAdded.Raise(freelyUsed);
    } else {
        quantifiedInventory.Add(item, amount);
    }
}

void Inventory::Consume(std::string_view item, int32_t amount, std::string_view)
{
    if (!InventoryItemTypeChecker::IsUnlimitedItemType(item))
        quantifiedInventory.Consume(item, amount);
}

bool Inventory::HasEnough(std::string_view item, int32_t requiredAmount) const
{
    return GetAmount(item) >= requiredAmount;
}

bool Inventory::HasFreeToken(std::string_view item) const
{
    return GetAmount(FreeTokenOf(item)) > 0;
}

void Inventory::AddFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    Add(FreeTokenOf(item), amount, sourceContext);
}

void Inventory::ConsumeFreeTokens(std::string_view item, int32_t amount, std::string_view sourceContext)
{
    Consume(FreeTokenOf(item), amount, sourceContext);
}

int32_t Inventory::UnlimitedSecondsLeft(std::string_view item) const
{
    return unlimitedInventory.GetSecondsLeft(ItemOfPass(item));
}

void Inventory::AddUnlimitedSeconds(std::string_view item, int32_t seconds, std::string_view sourceContext)
{
    Add(InventorySuffixes::With(item, InventorySuffixes::UNLIMITED), seconds, sourceContext);
}

} // namespace KorvaneModules::InventoryItems
