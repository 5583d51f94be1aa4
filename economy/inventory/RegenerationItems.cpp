/*
 * Reads the regeneration rules from the configuration on each call and keeps no copy, so an update
 * shows at the next call.
 */
#include "economy/inventory/RegenerationItems.h"

#include "runtime/configuration/IConfigurationRepository.h"

#include <algorithm>

namespace KorvaneModules::InventoryItems {

RegenerationItems::RegenerationItems(Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : configurationRepositoryGetter(std::move(configurationRepositoryGetter))
{
}

std::optional<ItemToRegenerate> RegenerationItems::TryGetRegenerationItem(std::string_view item) const
{
    const std::vector<ItemToRegenerate> rules = GetRegenerationItems();
    // The search stops at the first match, so the order of the configured list decides between two
    // rules for an item.
    const auto found = std::ranges::find(rules, item, &ItemToRegenerate::Item);
    return found == rules.end() ? std::nullopt : std::optional(*found);
}

std::vector<ItemToRegenerate> RegenerationItems::GetRegenerationItems() const
{
    return configurationRepositoryGetter->GetConfig<InventoryItemsConfig>()->ItemsToRegenerate;
}

} // namespace KorvaneModules::InventoryItems
