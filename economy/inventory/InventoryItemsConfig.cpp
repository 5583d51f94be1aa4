/*
 * Checks the inventory's configuration after loading and describes its JSON form. Mending tests
 * limits and regeneration rules by their own conditions, lets the shared helper work with the
 * shipped entries, and returns a list of texts about what was wrong. The descriptions tie short
 * JSON keys to fields and add titles for an editor.
 */
#include "economy/inventory/InventoryItemsConfig.h"

#include "economy/items/Rewards.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

#include <fmt/format.h>

namespace KorvaneModules::InventoryItems {

using namespace JsonSchemaGeneration;

namespace {

constexpr int32_t SecondsOfADay = 24 * 3600;

} // namespace

std::vector<std::string> InventoryItemsConfig::Mend(InventoryItemsConfig& module, const InventoryItemsConfig& shipped)
{
    using ::Client::Quarlow::Rewards;
    // The number is tested first, so an entry with both a bad number and a bad item is reported
    // for its number. The item is then tested with an amount of 1, as only its name is still in
    // question.
    const auto faultOfLimit = [](const ItemLimit& limit) -> std::string {
        if (limit.AmountLimit <= 0)
            return "its limit \"a\" is no number above 0";
        return Rewards::FaultOf(limit.Item, 1);
    };
    // Tested in the order seconds, amount, item; the first fault found is the one told.
    const auto faultOfRule = [](const ItemToRegenerate& rule) -> std::string {
        if (rule.RegenerationTimeInSeconds <= 0)
            return "its seconds \"t\" are no number above 0";
        return rule.AmountToRegenerate > 0 ? Rewards::FaultOf(rule.Item, 1) : "its amount \"a\" is no number above 0";
    };
    std::vector<std::string> slips = Configuration::MendRules(module.ItemLimits, shipped.ItemLimits, faultOfLimit);
    std::ranges::move(Configuration::MendRules(module.ItemsToRegenerate, shipped.ItemsToRegenerate, faultOfRule),
        std::back_inserter(slips));
    // Runs after the mending, so it looks at the rules as they stand then. It adds a text but
    // leaves the rule in force.
    for (const ItemToRegenerate& rule : module.ItemsToRegenerate) {
        // Exactly one day, 86400, passes. Half an hour given in milliseconds, 1800000, is named as
        // 500 hours; the division drops any part of an hour.
        if (rule.RegenerationTimeInSeconds > SecondsOfADay) // Milliseconds, most likely.
            slips.push_back(
                fmt::format("\"{}\" comes back only every {} hours", rule.Item, rule.RegenerationTimeInSeconds / 3600));
    }
    return slips;
}

void ItemLimit::Describe(TypeDescription<ItemLimit>& type)
{
    // The texts of `Mend` quote the keys "a" and "t", so a key renamed here must be renamed there
    // too.
    type.Json<&ItemLimit::Item>("id", TitleAttribute{"Inventory Item"},
            SchemaEnumAttribute{.EnumIdentifier = "InventoryItemIds", .Autocomplete = true})
        .Json<&ItemLimit::AmountLimit>("a", TitleAttribute{"Amount Limit"});
}

void ItemToRegenerate::Describe(TypeDescription<ItemToRegenerate>& type)
{
    // "a" is the amount of one step here, but the upper limit in `ItemLimit`.
    type.Json<&ItemToRegenerate::Item>("id", TitleAttribute{"Inventory Item"},
            SchemaEnumAttribute{.EnumIdentifier = "InventoryItemIds", .Autocomplete = true})
        .Json<&ItemToRegenerate::RegenerationTimeInSeconds>("t", TitleAttribute{"Regeneration Time In Seconds"})
        .Json<&ItemToRegenerate::AmountToRegenerate>("a", TitleAttribute{"Amount To Regenerate"})
        .Json<&ItemToRegenerate::RestartIfNotAtMax>("r", TitleAttribute{"Restart If Not At Max"});
}

void InventoryItemsConfig::Describe(TypeDescription<InventoryItemsConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"InventoryItems"})
        .Attribute(Configuration::MendingAttribute(&Mend))
        .Json<&InventoryItemsConfig::ItemLimits>("ils", TitleAttribute{"Max Item Limits"},
            DescriptionAttribute{"Item limits used to set max value for quantified items in the inventory"})
        .Json<&InventoryItemsConfig::ItemsToRegenerate>(
            "itr", TitleAttribute{"Items To Regenerate"}, DescriptionAttribute{"Items that regenerate over time"});
}

} // namespace KorvaneModules::InventoryItems
