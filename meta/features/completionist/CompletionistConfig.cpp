#include "meta/features/completionist/CompletionistConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client {

using namespace KorvaneModules::JsonSchemaGeneration;

void CompletionistEventReward::Describe(TypeDescription<CompletionistEventReward>& type)
{
    type.Json<&CompletionistEventReward::AmountToCollectForReward>("a", TitleAttribute{"Amount to Collect"})
        .Json<&CompletionistEventReward::ItemId>(
            "i", TitleAttribute{"Reward Item"}, SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&CompletionistEventReward::RewardAmount>("ra", TitleAttribute{"Reward Amount"});
}

void CompletionistConfig::Describe(TypeDescription<CompletionistConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Completionist"})
        .Json<&CompletionistConfig::IsEnabled>(
            "e", TitleAttribute{"Is Enabled"}, DescriptionAttribute{"Should this feature be enabled?"})
        .Json<&CompletionistConfig::UnlockLevel>(
            "ul", TitleAttribute{"Unlock Level"}, DescriptionAttribute{"Level the feature unlocks at"})
        .Json<&CompletionistConfig::EventEntries>("cr", TitleAttribute{"Reward Entries"});
}

} // namespace Client
