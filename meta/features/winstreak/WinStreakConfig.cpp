/*
 * Describes how the win streak's configuration is read from JSON and mends it after reading. The
 * list of allowed boosters serves twice: as the choice offered for an item in the schema, and as
 * the filter in `Mend`, so both follow one change.
 */
#include "meta/features/winstreak/WinStreakConfig.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/ObjectBoosters.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace Client::WinStreak {

using namespace KorvaneModules::JsonSchemaGeneration;

std::vector<std::string> AllowedWinStreakItems::GetIdStrings()
{
    return {Quarlow::ObjectScoreIncreaser::BoosterId, Quarlow::ObjectTimeIncreaser::BoosterId};
}

// Changes `module` in place and returns a text for each slip. A tier that loses all its boosters
// stays in the list, empty; so if tier 2 of 3 is emptied, tier 3 keeps its number.
std::vector<std::string> WinStreakConfig::Mend(WinStreakConfig& module, const WinStreakConfig&)
{
    const std::vector<std::string> allowed = AllowedWinStreakItems::GetIdStrings();
    // An empty text means no fault. The id is tested first, so an unknown item with amount 0 is
    // reported only for its id.
    const auto faultOf = [&allowed](const WinStreakItemAmount& item) {
        if (std::ranges::count(allowed, item.ItemId) == 0)
            return "it can't lie in a level";
        return item.Amount > 0 ? "" : "its \"Amount\" is no number above 0";
    };
    std::vector<std::string> slips;
    for (TierRewards& tier : module.Tiers) {
        std::ranges::move(
            KorvaneModules::Configuration::DropFaulty(tier.Boosters, &WinStreakItemAmount::ItemId, faultOf),
            std::back_inserter(slips));
    }
    // Only reported: the feature stays switched on.
    if (module.FeatureEnabled && module.Tiers.empty())
        slips.emplace_back("it is on without \"Tiers\", so wins bring nothing");
    return slips;
}

void AllowedWinStreakItems::Describe(TypeDescription<AllowedWinStreakItems>& type)
{
    // The schema attribute of `ItemId` finds the function by this name, so the two strings must
    // stay equal.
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
        .Attribute(KorvaneModules::Configuration::MendingAttribute(&Mend))
        .Json<&WinStreakConfig::FeatureEnabled>("Enabled")
        .Json<&WinStreakConfig::UnlocksAtMainProgression>("UnlocksAtMainProgression ") // The blank is part of the key.
        .Json<&WinStreakConfig::Tiers>("Tiers")
        .Json<&WinStreakConfig::Id>("Teeest", RequiredAttribute(), SchemaEnumAttribute{"InventoryItemIds"})
        .Json<&WinStreakConfig::RefillCost>("Refill");
}

} // namespace Client::WinStreak
