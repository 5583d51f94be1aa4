/*
 * Creates the game's boosters once and finds them by id. BoosterProviderSystem builds a single
 * rules getter, hands it with the unlock rule to the boosters that can be locked, and wraps the
 * finished list in a BoosterProvider. After that the list no longer changes, so its order and
 * content are decided in the system's constructor.
 */
#include "level/boosters/BoosterProvider.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/BoosterUnlockRule.h"
#include "level/boosters/GoalDirectionBooster.h"
#include "level/boosters/HoleSizeBooster.h"
#include "level/boosters/MagnetBooster.h"
#include "level/boosters/ObjectBoosters.h"
#include "level/boosters/PregameHoleSizeBooster.h"
#include "level/boosters/PregameTimeBooster.h"
#include "level/boosters/TimeFreezeBooster.h"

#include <algorithm>

namespace Client::Quarlow {

using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::Quarlow::IBooster;

BoosterProvider::BoosterProvider(std::vector<Ref<IBooster>> boosters)
    : boosters(std::move(boosters))
{
}

Ref<IBooster> BoosterProvider::GetBoosterById(std::string_view id)
{
    // The view is captured by value and used only during the search, so the caller's text need not
    // live longer than the call.
    const auto found = std::ranges::find_if(boosters, [id](const Ref<IBooster>& b) { return b->Id() == id; });
    return found == boosters.end() ? nullptr : *found;
}

BoosterProviderSystem::BoosterProviderSystem(
    const Ref<IBoosterUnlockRule>& unlockRule, Ref<IConfigurationRepositoryGetter> configurationRepositoryGetter)
{
    // Shared by the boosters below, so they read their rules from the same source.
    const auto rules = MakeRef<BoosterRulesGetter>(std::move(configurationRepositoryGetter));
    // A new booster must be added here to be found by id or run in a level. The two object
    // boosters at the end take no unlock rule and no rules.
    provider = MakeRef<BoosterProvider>(std::vector<Ref<IBooster>>{
        MakeRef<TimeFreezeBooster>(unlockRule, rules),
        MakeRef<MagnetBooster>(unlockRule, rules),
        MakeRef<HoleSizeBooster>(unlockRule, rules),
        MakeRef<GoalDirectionBooster>(unlockRule, rules),
        MakeRef<PregameHoleSizeBooster>(unlockRule, rules),
        MakeRef<PregameTimeBooster>(unlockRule, rules),
        MakeRef<ObjectScoreIncreaser>(),
        MakeRef<ObjectTimeIncreaser>(),
    });
}

void BoosterProviderSystem::Describe(TypeDescription<BoosterProviderSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IBoosterUnlockRule, IConfigurationRepositoryGetter>("unlockRule", "configurationRepositoryGetter")
        .Gives<&BoosterProviderSystem::provider>("provider");
}

} // namespace Client::Quarlow
