#include "economy/inventory/Inventory.h"

#include "economy/inventory/InventoryItemsConfig.h"
#include "economy/inventory/InventorySuffixes.h"
#include "runtime/configuration/IConfigurationRepository.h"

#include <algorithm>
#include <limits>

namespace KorvaneModules::InventoryItems {

namespace {

std::string FreeTokenOf(std::string_view item)
{
    return InventorySuffixes::With(item, InventorySuffixes::FREE_TOKEN);
}

bool IsPass(std::string_view item)
{
    return item.ends_with(InventorySuffixes::UNLIMITED);
}

std::string_view ItemOfPass(std::string_view item)
{
    return IsPass(item) ? item.substr(0, item.size() - InventorySuffixes::UNLIMITED.size()) : item;
}

} // namespace

Inventory::Inventory(Ref<Korvane::IUserSettings> userSettings,
    Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : configurationRepositoryGetter(std::move(configurationRepositoryGetter))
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
    if (IsPass(item)) {
        const std::string freelyUsed(ItemOfPass(item));
        unlimitedInventory.Add(freelyUsed, amount);
        unlimitedItemTimeAdded.Raise(freelyUsed);
    } else {
        quantifiedInventory.Add(item, amount);
    }
}

void Inventory::Consume(std::string_view item, int32_t amount, std::string_view)
{
    if (!IsPass(item))
        quantifiedInventory.Consume(item, amount);
}

bool Inventory::HasEnough(std::string_view item, int32_t requiredAmount) const
{
    return GetAmount(item) >= requiredAmount;
}

int32_t Inventory::GetMaxAllowedAmount(std::string_view item) const
{
    const Ref<InventoryItemsConfig> config = configurationRepositoryGetter->GetConfig<InventoryItemsConfig>();
    const auto found = std::find_if(config->ItemLimits.begin(), config->ItemLimits.end(),
        [item](const ItemLimit& limit) { return limit.Item == item; });
    return found == config->ItemLimits.end() ? std::numeric_limits<int32_t>::max() : found->AmountLimit;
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
