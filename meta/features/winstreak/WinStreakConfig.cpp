#include "meta/features/winstreak/WinStreakConfig.h"

#include "economy/inventory/InventoryAttributes.h"
#include "economy/shop/ShopConfig.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/ObjectBoosters.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace Client::WinStreak {

std::vector<std::string> AllowedWinStreakItems::GetIdStrings()
{
    return {Quarlow::ObjectScoreIncreaser::BoosterId, Quarlow::ObjectTimeIncreaser::BoosterId};
}

void WinStreakItemAmount::Describe(TypeDescription<WinStreakItemAmount>& type)
{
    using KorvaneModules::Shop::SchemaAllowedValuesAttribute;
    type.Json<&WinStreakItemAmount::ItemId>("Item", SchemaAllowedValuesAttribute{&AllowedWinStreakItems::GetIdStrings})
        .Json<&WinStreakItemAmount::Amount>("Amount");
}

void TierRewards::Describe(TypeDescription<TierRewards>& type)
{
    type.Json<&TierRewards::Boosters>("Boosters");
}

void WinStreakConfig::Describe(TypeDescription<WinStreakConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"WinStreakConfig"})
        .Json<&WinStreakConfig::FeatureEnabled>("Enabled")
        .Json<&WinStreakConfig::UnlocksAtMainProgression>("UnlocksAtMainProgression ") // The blank is part of the key.
        .Json<&WinStreakConfig::Tiers>("Tiers")
        .Json<&WinStreakConfig::Id>("Teeest", KorvaneModules::InventoryItems::InventoryFieldAttribute())
        .Json<&WinStreakConfig::RefillCost>("Refill");
}

} // namespace Client::WinStreak
