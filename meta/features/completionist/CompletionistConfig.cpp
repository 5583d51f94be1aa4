/*
 * Binds the completionist's configuration to its JSON keys and mends what can't be used. Mend
 * takes faulty entries out of the reward track and returns texts about what it found; Describe
 * attaches it to the type, along with the titles and descriptions for the schema.
 */
#include "meta/features/completionist/CompletionistConfig.h"

#include "economy/items/Rewards.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client {

using namespace KorvaneModules::JsonSchemaGeneration;

std::vector<std::string> CompletionistConfig::Mend(CompletionistConfig& module, const CompletionistConfig&)
{
    // The cost is checked first: with "a" at 0 the reward isn't looked at, while with 5 the item
    // and its amount decide.
    std::vector<std::string> slips = KorvaneModules::Configuration::DropFaulty(
        module.EventEntries, &CompletionistEventReward::ItemId, [](const CompletionistEventReward& reward) {
            return reward.AmountToCollectForReward > 0 ? Quarlow::Rewards::FaultOf(reward.ItemId, reward.RewardAmount)
                                                       : "its medals \"a\" are no number above 0";
        });
    // Checked after the drop, so that a track whose entries were all faulty is reported too.
    // IsEnabled stays as it was.
    if (module.IsEnabled && module.EventEntries.empty())
        slips.emplace_back("it is on without prizes \"cr\", so medals buy nothing");
    return slips;
}

void CompletionistEventReward::Describe(TypeDescription<CompletionistEventReward>& type)
{
    // Mend's texts quote the keys "a" and "cr", so they have to change together with these
    // bindings.
    type.Json<&CompletionistEventReward::AmountToCollectForReward>("a", TitleAttribute{"Amount to Collect"})
        .Json<&CompletionistEventReward::ItemId>(
            "i", TitleAttribute{"Reward Item"}, SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&CompletionistEventReward::RewardAmount>("ra", TitleAttribute{"Reward Amount"});
}

void CompletionistConfig::Describe(TypeDescription<CompletionistConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Completionist"})
        .Attribute(KorvaneModules::Configuration::MendingAttribute(&Mend))
        .Json<&CompletionistConfig::IsEnabled>(
            "e", TitleAttribute{"Is Enabled"}, DescriptionAttribute{"Should this feature be enabled?"})
        .Json<&CompletionistConfig::UnlockLevel>(
            "ul", TitleAttribute{"Unlock Level"}, DescriptionAttribute{"Level the feature unlocks at"})
        .Json<&CompletionistConfig::EventEntries>("cr", TitleAttribute{"Reward Entries"});
}

} // namespace Client
