/*
 * Reads and moves the player's tier, which lives in the saved settings and not in this object.
 * Both ways clamp it to 0..MaxTier(), so a saved tier 5 reads as 3 once the configuration has only
 * three tiers.
 */
#include "meta/features/winstreak/internal/WinStreak.h"

#include <algorithm>

namespace Client::WinStreak {

WinStreak::WinStreak(Ref<IWinStreakEnabled> enabled, Ref<Korvane::IUserSettings> userSettings,
    Ref<IWinStreakTierRewards> tierRewards, Ref<IWinStreakAvailability> availability)
    : enabled(std::move(enabled))
    , userSettings(std::move(userSettings))
    , tierRewards(std::move(tierRewards))
    , availability(std::move(availability))
{
}

int WinStreak::CurrentTier() const
{
    return std::clamp(State()->CurrentTier, 0, MaxTier());
}

void WinStreak::TierIncrement()
{
    // At the top nothing is saved. Only lastTier catches up, so that LastTier() and CurrentTier()
    // no longer differ.
    if (CurrentTier() < MaxTier())
        SetTier(CurrentTier() + 1);
    else if (IsAvailable())
        lastTier = CurrentTier();
}

void WinStreak::SetTier(int tier)
{
    // While the streak is unavailable the saved tier stays as it is, for Reset() too.
    if (!IsAvailable())
        return;
    lastTier = CurrentTier();
    State()->CurrentTier = std::clamp(tier, 0, MaxTier());
    userSettings->SaveLocalSettings();
}

int WinStreak::GetMaxAvailableTier() const
{
    // One below the top: 4 of five tiers, and 0 when there are none.
    return std::max(MaxTier() - 1, 0);
}

Ref<WinStreakPersistableState> WinStreak::State() const
{
    return userSettings->GetSettings<WinStreakPersistableState>();
}

} // namespace Client::WinStreak
