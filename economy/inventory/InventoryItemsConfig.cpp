#include "economy/inventory/InventoryItemsConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::InventoryItems {

using namespace JsonSchemaGeneration;

void ItemLimit::Describe(TypeDescription<ItemLimit>& type)
{
    type.Json<&ItemLimit::Item>("id", TitleAttribute{"Inventory Item"},
            SchemaEnumAttribute{.EnumIdentifier = "InventoryItemIds", .Autocomplete = true})
        .Json<&ItemLimit::AmountLimit>("a", TitleAttribute{"Amount Limit"});
}

void ItemToRegenerate::Describe(TypeDescription<ItemToRegenerate>& type)
{
    type.Json<&ItemToRegenerate::Item>("id", TitleAttribute{"Inventory Item"},
            SchemaEnumAttribute{.EnumIdentifier = "InventoryItemIds", .Autocomplete = true})
        .Json<&ItemToRegenerate::RegenerationTimeInSeconds>("t", TitleAttribute{"Regeneration Time In Seconds"})
        .Json<&ItemToRegenerate::AmountToRegenerate>("a", TitleAttribute{"Amount To Regenerate"})
        .Json<&ItemToRegenerate::RestartIfNotAtMax>("r", TitleAttribute{"Restart If Not At Max"});
}

void InventoryItemsConfig::Describe(TypeDescription<InventoryItemsConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"InventoryItems"})
        .Json<&InventoryItemsConfig::ItemLimits>("ils", TitleAttribute{"Max Item Limits"},
            DescriptionAttribute{"Item limits used to set max value for quantified items in the inventory"})
        .Json<&InventoryItemsConfig::ItemsToRegenerate>(
            "itr", TitleAttribute{"Items To Regenerate"}, DescriptionAttribute{"Items that regenerate over time"});
}

} // namespace KorvaneModules::InventoryItems
