#include "meta/features/completionist/CompletionistConfig.h"

#include "economy/inventory/InventoryAttributes.h"
#include "economy/shop/ShopConfig.h"
#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace Client {

using KorvaneModules::Shop::SchemaDescriptionAttribute;

void CompletionistEventReward::Describe(TypeDescription<CompletionistEventReward>& type)
{
    type.Json<&CompletionistEventReward::AmountToCollectForReward>("a", SchemaDescriptionAttribute{"Amount to Collect"})
        .Json<&CompletionistEventReward::ItemId>(
            "i", SchemaDescriptionAttribute{"Reward Item"}, KorvaneModules::InventoryItems::InventoryFieldAttribute())
        .Json<&CompletionistEventReward::RewardAmount>("ra", SchemaDescriptionAttribute{"Reward Amount"});
}

void CompletionistConfig::Describe(TypeDescription<CompletionistConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Completionist"})
        .Json<&CompletionistConfig::IsEnabled>("e", SchemaDescriptionAttribute{"Should this feature be enabled?"})
        .Json<&CompletionistConfig::UnlockLevel>("ul", SchemaDescriptionAttribute{"Level the feature unlocks at"})
        .Json<&CompletionistConfig::EventEntries>("cr", SchemaDescriptionAttribute{"Reward Entries"});
}

} // namespace Client
