#pragma once

#include "meta/features/completionist/CompletionistConfig.h"

namespace Client {

/// A main level that is won with nothing left in it is cleared, and gives one token, once. Tokens buy the rewards of a
/// track, one after another. Every answer is of the configuration that holds at the moment.
class ICompletionist {
public:
    /// In the inventory's events.
    static constexpr const char* REASON = "completionist";

    virtual ~ICompletionist() = default;

    virtual bool IsFeatureEnabled() const = 0;
    virtual bool IsFeatureUnlocked() const = 0;
    /// Some level is beaten and not cleared.
    virtual bool HasReplayableLevels() const = 0;
    /// Of all main levels, 0..100, rounded down.
    virtual int GetOverallCompletionPercent() const = 0;
    /// The number of the last main level without the feature.
    virtual int UnlockLevel() const = 0;
    /// The lowest that is beaten and not cleared; 0 when there is none.
    virtual int GetNextLevelIndexToComplete() const = 0;
    /// At most ten; the first is the one to claim next.
    virtual std::vector<CompletionistEventReward> GetVisibleRewards() const = 0;
};

} // namespace Client
