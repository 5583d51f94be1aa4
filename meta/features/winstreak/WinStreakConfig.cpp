#include "meta/features/winstreak/WinStreakConfig.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/ObjectBoosters.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client::WinStreak {

using namespace KorvaneModules::JsonSchemaGeneration;

std::vector<std::string> AllowedWinStreakItems::GetIdStrings()
{
    return {Quarlow::ObjectScoreIncreaser::BoosterId, Quarlow::ObjectTimeIncreaser::BoosterId};
}

void AllowedWinStreakItems::Describe(TypeDescription<AllowedWinStreakItems>& type)
{
    type.Static().Function<&GetIdStrings>("GetIdStrings");
}

void WinStreakItemAmount::Describe(TypeDescription<WinStreakItemAmount>& type)
{
    type.Json<&WinStreakItemAmount::ItemId>("Item", StringEnumAttribute(typeid(AllowedWinStreakItems), "GetIdStrings"))
        .Json<&WinStreakItemAmount::Amount>("Amount");
}

void TierRewards::Describe(TypeDescription<TierRewards>& type)
{
    type.Json<&TierRewards::Boosters>("Boosters");
}

void WinStreakConfig::Describe(TypeDescription<WinStreakConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"WinStreakConfig"})
        .Attribute(RequireAllAttribute())
        .Json<&WinStreakConfig::FeatureEnabled>("Enabled")
        .Json<&WinStreakConfig::UnlocksAtMainProgression>("UnlocksAtMainProgression ") // The blank is part of the key.
        .Json<&WinStreakConfig::Tiers>("Tiers")
        .Json<&WinStreakConfig::Id>("Teeest", RequiredAttribute(), SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&WinStreakConfig::RefillCost>("Refill");
}

} // namespace Client::WinStreak
