/*
 * Decides whether a booster is unlocked by comparing the player's main level with the level in the
 * booster's rules. Both are fetched on each call and no answer is kept, so progress counts at the
 * next question.
 */
#include "level/boosters/BoosterUnlockRule.h"

#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"

#include <stdexcept>

namespace Client::Quarlow {

using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

BoosterUnlockRule::BoosterUnlockRule(Ref<ILevelProgressionGetter> levelProgressionGetter,
    Ref<IConfigurationRepositoryGetter> configurationRepositoryGetter)
    : levelProgressionGetter(std::move(levelProgressionGetter))
    , rulesGetter(std::move(configurationRepositoryGetter))
{
}

bool BoosterUnlockRule::BoosterIsUnlocked(std::string_view boosterId) const
{
    const std::optional<BoosterRules> rules = rulesGetter.Get(boosterId);
    // A booster without rules is an error in the data and not a locked booster, so callers must
    // ask only for ids that have an entry.
    if (!rules)
        throw std::invalid_argument("Booster unlock rule not found for booster: " + std::string(boosterId));
    // The named level itself counts: with UnlocksAtLevel at 5, level 4 gives false and level 5
    // gives true.
    return levelProgressionGetter->Get()->MainLevelNumber() >= rules->UnlocksAtLevel;
}

void BoosterUnlockRule::Describe(TypeDescription<BoosterUnlockRule>& type)
{
    type.Is<IBoosterUnlockRule>().Built<ILevelProgressionGetter, IConfigurationRepositoryGetter>(
        "levelProgressionGetter", "configurationRepositoryGetter");
}

} // namespace Client::Quarlow
