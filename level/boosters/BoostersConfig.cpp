/*
 * Describes the JSON form of the booster rules and checks the entries of a loaded configuration
 * against the shipped one. Mend is attached to the type as an attribute, and passes MendRules a
 * check that names what is wrong with an entry.
 */
#include "level/boosters/BoostersConfig.h"

#include "economy/items/Rewards.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client::Quarlow {

using namespace KorvaneModules::JsonSchemaGeneration;

std::vector<std::string> BoostersConfig::Mend(BoostersConfig& module, const BoostersConfig& shipped)
{
    return KorvaneModules::Configuration::MendRules(
        module.BoosterRules, shipped.BoosterRules, [](const Quarlow::BoosterRules& rules) -> std::string {
            // The first failing check gives the text: an entry with level 0 and price 0 is
            // reported for its level only. The item is looked at once all three numbers are above
            // 0.
            if (rules.UnlocksAtLevel <= 0)
                return "its level \"ual\" is no number above 0";
            if (rules.PurchasePrice <= 0)
                return "its price \"pp\" is no number above 0";
            return rules.PurchaseAmount > 0 ? Rewards::FaultOf(rules.Item, 1)
                                            : "its amount \"pa\" is no number above 0";
        });
}

void BoosterRules::Describe(TypeDescription<BoosterRules>& type)
{
    // The short keys are also written out in the texts of Mend, so a renamed key must be changed
    // in both places.
    type.Json<&BoosterRules::Item>("id", TitleAttribute{"Inventory Item"}, SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&BoosterRules::UnlocksAtLevel>("ual")
        .Json<&BoosterRules::PurchasePrice>("pp")
        .Json<&BoosterRules::PurchaseAmount>("pa");
}

void BoostersConfig::Describe(TypeDescription<BoostersConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Boosters"})
        .Attribute(KorvaneModules::Configuration::MendingAttribute(&Mend))
        .Json<&BoostersConfig::BoosterRules>("br", TitleAttribute{"Booster Rules"},
            DescriptionAttribute{"Booster rules for when they unlock, prices and purchase amounts"});
}

} // namespace Client::Quarlow
