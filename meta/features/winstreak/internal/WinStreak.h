/*
 * Brings the streak's rules and its saved state together behind one interface. Switch, unlock
 * level and rewards are asked of the injected objects at each call, so nothing of the
 * configuration is cached here. Tier and length are read from the user settings through State(),
 * and tier changes go through SetTier(), which also saves them.
 */
#pragma once

#include "meta/features/winstreak/IWinStreak.h"
#include "meta/features/winstreak/WinStreakPersistableState.h"

namespace Client::WinStreak {

class WinStreak final : public IWinStreak {
public:
    WinStreak(Ref<IWinStreakEnabled> enabled, Ref<Korvane::IUserSettings> userSettings,
        Ref<IWinStreakTierRewards> tierRewards, Ref<IWinStreakAvailability> availability);

    bool IsEnabled() const override { return enabled->IsEnabled(); }
    bool IsAvailable() const override { return IsEnabled() && availability->IsAvailable(); }
    int CurrentTier() const override;
    int LastTier() const override { return lastTier; }
    int MaxTier() const override { return tierRewards->TierRewardsCount(); }
    int StreakLength() const override { return State()->StreakLength; }
    // Changes the settings in memory and, unlike SetTier(), doesn't ask for a save.
    void SetStreakLength(int length) override { State()->StreakLength = length; }
    bool JustUnlocked() const override { return availability->JustUnlocked(); }

    void TierIncrement() override;
    void SetTier(int tier) override;
    void Reset() override { SetTier(0); }

    int GetMaxAvailableTier() const override;
    int GetUnlockLevelNumber() const override { return availability->GetUnlockLevelHumanReadable(); }
    TierRewards GetCurrentTierRewards() const override { return GetTierRewards(CurrentTier()); }
    TierRewards GetTierRewards(int tier) const override { return tierRewards->GetTierRewards(tier); }

private:
    Ref<WinStreakPersistableState> State() const;

    const Ref<IWinStreakEnabled> enabled;
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<IWinStreakTierRewards> tierRewards;
    const Ref<IWinStreakAvailability> availability;
    // The tier before the latest change. It isn't saved, so it starts at 0 with each new object.
    int lastTier = 0;
};

} // namespace Client::WinStreak
