/*
 * Turns configured numbers into answers about unlocking and rewards. Levels are counted from 0
 * inside and from 1 for the player, while tiers count from 1 because tier 0 means no streak.
 */
#include "meta/features/winstreak/internal/WinStreakRules.h"

#include "level/progression/LevelProgression.h"

#include <algorithm>
#include <limits>

namespace Client::WinStreak {

WinStreakEnabled::WinStreakEnabled(Ref<IWinStreakConfigGetter> config)
    : config(std::move(config))
{
}

WinStreakAvailability::WinStreakAvailability(
    Ref<IWinStreakConfigGetter> config, Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter)
    : config(std::move(config))
    , levelProgressionGetter(std::move(levelProgressionGetter))
{
}

int WinStreakAvailability::GetUnlockLevelHumanReadable() const
{
    // An index of 9 is shown as level 10. The cap leaves room for the + 1, so the largest int
    // can't overflow.
    return std::min(config->Get()->UnlocksAtMainProgression, std::numeric_limits<int>::max() - 1) + 1;
}

int64_t WinStreakAvailability::LevelsToGo() const
{
    // Widened before subtracting, so that extreme configured values can't overflow an int.
    return int64_t(config->Get()->UnlocksAtMainProgression) - levelProgressionGetter->Get()->MainLevelIndex();
}

WinStreakTierRewards::WinStreakTierRewards(Ref<IWinStreakConfigGetter> config)
    : config(std::move(config))
{
}

TierRewards WinStreakTierRewards::GetTierRewards(int tier) const
{
    // Tier 1 is the first entry, at index 0. Tier 0 and tiers beyond the list get empty rewards.
    return tier >= 1 && tier <= TierRewardsCount() ? config->Get()->Tiers[static_cast<size_t>(tier - 1)]
                                                   : TierRewards();
}

} // namespace Client::WinStreak
