#include "economy/inventory/InventoryItemsConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::InventoryItems {

void ItemLimit::Describe(TypeDescription<ItemLimit>& type)
{
    type.Json<&ItemLimit::Item>("id").Json<&ItemLimit::AmountLimit>("a");
}

void ItemToRegenerate::Describe(TypeDescription<ItemToRegenerate>& type)
{
    type.Json<&ItemToRegenerate::Item>("id")
        .Json<&ItemToRegenerate::RegenerationTimeInSeconds>("t")
        .Json<&ItemToRegenerate::AmountToRegenerate>("a")
        .Json<&ItemToRegenerate::RestartIfNotAtMax>("r");
}

void InventoryItemsConfig::Describe(TypeDescription<InventoryItemsConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"InventoryItems"})
        .Json<&InventoryItemsConfig::ItemLimits>("ils")
        .Json<&InventoryItemsConfig::ItemsToRegenerate>("itr");
}

} // namespace KorvaneModules::InventoryItems
