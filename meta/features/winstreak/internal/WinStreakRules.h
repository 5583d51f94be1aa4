/*
 * Answers three separate questions from the same configuration: is the streak switched on, has the
 * player come far enough, and what does each tier pay. Each class asks the getter again on every
 * call and keeps no result. Availability here ignores the switch; WinStreak::IsAvailable()
 * combines the two.
 */
#pragma once

#include "meta/features/winstreak/IWinStreak.h"

// What the configuration says about the streak.

namespace KorvaneModules::Quarlow {
class ILevelProgressionGetter;
}

namespace Client::WinStreak {

class WinStreakEnabled final : public IWinStreakEnabled {
public:
    explicit WinStreakEnabled(Ref<IWinStreakConfigGetter> config);

    bool IsEnabled() const override { return config->Get()->FeatureEnabled; }

private:
    const Ref<IWinStreakConfigGetter> config;
};

class WinStreakAvailability final : public IWinStreakAvailability {
public:
    WinStreakAvailability(Ref<IWinStreakConfigGetter> config,
        Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter);

    bool IsAvailable() const override { return LevelsToGo() <= 0; }
    // True for as long as the player stands at the unlocking level, not just once. With the unlock
    // at index 9, index 8 is one level to go, 9 is just unlocked, and 10 is available only.
    bool JustUnlocked() const override { return LevelsToGo() == 0; }
    bool WillActivateAtNextLevel() const override { return LevelsToGo() == 1; }
    int GetUnlockLevelHumanReadable() const override;

private:
    // Zero or less once unlocked; the three answers above differ only in how they compare it.
    int64_t LevelsToGo() const;

    const Ref<IWinStreakConfigGetter> config;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
};

class WinStreakTierRewards final : public IWinStreakTierRewards {
public:
    explicit WinStreakTierRewards(Ref<IWinStreakConfigGetter> config);

    int TierRewardsCount() const override { return static_cast<int>(config->Get()->Tiers.size()); }
    TierRewards GetTierRewards(int tier) const override;
    // A copy of the whole list, with tier 1 at index 0.
    std::vector<TierRewards> GetAllTierRewards() const override { return config->Get()->Tiers; }

private:
    const Ref<IWinStreakConfigGetter> config;
};

} // namespace Client::WinStreak
