#pragma once

#include "meta/features/winstreak/WinStreakConfig.h"

#include <string_view>

namespace Client::WinStreak {

/// Wins in a row: each raises the tier by one, up to the top, and any other end of an attempt takes it back to 0.
class IWinStreak {
public:
    virtual ~IWinStreak() = default;

    /// Switched on, however far the player has come.
    virtual bool IsEnabled() const = 0;
    /// Switched on and unlocked. Otherwise nothing changes the tier.
    virtual bool IsAvailable() const = 0;
    /// At most `MaxTier`. Where the tiers have become fewer, the one that was reached comes back with them.
    virtual int CurrentTier() const = 0;
    /// Before the last change in this run; 0 when there was none.
    virtual int LastTier() const = 0;
    virtual int MaxTier() const = 0;
    /// Counts also while the feature isn't available. It is written with the next save of the settings.
    virtual int StreakLength() const = 0;
    virtual void SetStreakLength(int length) = 0;
    virtual bool JustUnlocked() const = 0;

    virtual void TierIncrement() = 0;
    /// Held to 0..`MaxTier`.
    virtual void SetTier(int tier) = 0;
    virtual void Reset() = 0;

    /// Where a refill leads: one below the top.
    virtual int GetMaxAvailableTier() const = 0;
    virtual int GetUnlockLevelNumber() const = 0;
    virtual TierRewards GetCurrentTierRewards() const = 0;
    /// Empty for a tier outside 1..`MaxTier`.
    virtual TierRewards GetTierRewards(int tier) const = 0;
};

class IWinStreakEnabled {
public:
    virtual ~IWinStreakEnabled() = default;
    virtual bool IsEnabled() const = 0;
};

/// Where the player stands to the level that unlocks the streak, whether it is switched on or not.
class IWinStreakAvailability {
public:
    virtual ~IWinStreakAvailability() = default;

    virtual bool IsAvailable() const = 0;
    /// That level is the one to play.
    virtual bool JustUnlocked() const = 0;
    virtual bool WillActivateAtNextLevel() const = 0;
    /// Its number, from 1.
    virtual int GetUnlockLevelHumanReadable() const = 0;
};

class IWinStreakTierRewards {
public:
    virtual ~IWinStreakTierRewards() = default;

    virtual int TierRewardsCount() const = 0;
    /// Empty for a tier outside 1..`TierRewardsCount`.
    virtual TierRewards GetTierRewards(int tier) const = 0;
    virtual std::vector<TierRewards> GetAllTierRewards() const = 0;
};

enum class WinSreakRefillResult { Succeeded = 0, AlreadyProgressed = 1, LackOfFunds = 2 };

/// Buys a lost streak back. No view offers it.
class IWinStreakRefill {
public:
    virtual ~IWinStreakRefill() = default;

    virtual int RefillCost() const = 0;
    virtual std::string_view RefillCurrency() const = 0;
    /// Only from tier 0. It takes its price also where the tier can't change, so look before offering it.
    [[nodiscard]] virtual WinSreakRefillResult TryRefill() = 0;
};

} // namespace Client::WinStreak
