#include "meta/features/completionist/CompletionistConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace Client {

void CompletionistEventReward::Describe(TypeDescription<CompletionistEventReward>& type)
{
    type.Json<&CompletionistEventReward::AmountToCollectForReward>("a")
        .Json<&CompletionistEventReward::ItemId>("i")
        .Json<&CompletionistEventReward::RewardAmount>("ra");
}

void CompletionistConfig::Describe(TypeDescription<CompletionistConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"Completionist"})
        .Json<&CompletionistConfig::IsEnabled>("e")
        .Json<&CompletionistConfig::UnlockLevel>("ul")
        .Json<&CompletionistConfig::EventEntries>("cr");
}

} // namespace Client
