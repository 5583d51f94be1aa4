#include "level/boosters/BoostersConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client::Quarlow {

using namespace KorvaneModules::JsonSchemaGeneration;

void BoosterRules::Describe(TypeDescription<BoosterRules>& type)
{
    type.Json<&BoosterRules::Item>("id", TitleAttribute{"Inventory Item"}, SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&BoosterRules::UnlocksAtLevel>("ual")
        .Json<&BoosterRules::PurchasePrice>("pp")
        .Json<&BoosterRules::PurchaseAmount>("pa");
}

void BoostersConfig::Describe(TypeDescription<BoostersConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{MODULE})
        .Json<&BoostersConfig::BoosterRules>("br", TitleAttribute{"Booster Rules"},
            DescriptionAttribute{"Booster rules for when they unlock, prices and purchase amounts"});
}

} // namespace Client::Quarlow
