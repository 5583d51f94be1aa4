/*
 * Looks up an item's limit by a linear search through the configuration. The configuration is
 * fetched for each call and not kept, so a newer one counts from the next call on.
 */
#include "economy/inventory/MaxItems.h"

#include "economy/inventory/InventoryItemsConfig.h"
#include "runtime/configuration/IConfigurationRepository.h"

#include <algorithm>
#include <limits>

namespace KorvaneModules::InventoryItems {

MaxItems::MaxItems(Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : configurationRepositoryGetter(std::move(configurationRepositoryGetter))
{
}

int32_t MaxItems::MaxAllowed(std::string_view item) const
{
    const Ref<InventoryItemsConfig> config = configurationRepositoryGetter->GetConfig<InventoryItemsConfig>();
    const auto found = std::ranges::find(config->ItemLimits, item, &ItemLimit::Item);
    // With the largest number in place of a missing limit, callers can compare amounts without a
    // special case.
    return found == config->ItemLimits.end() ? std::numeric_limits<int32_t>::max() : found->AmountLimit;
}

} // namespace KorvaneModules::InventoryItems
