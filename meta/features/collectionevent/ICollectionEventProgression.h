#pragma once

#include "engine/text/DateTime.h"

namespace Client::Progression {

/// The player's place in the collection event. Amount and indexes are -1 until it has started.
class ICollectionEventProgression {
public:
    virtual ~ICollectionEventProgression() = default;

    /// Towards the current step, and always less than that needs.
    virtual int CurrentAmountCollected() const = 0;
    virtual int CurrentRewardIndex() const = 0;
    virtual int CurrentEventEntryIndex() const = 0;
    /// All that the current step needs. Throws before the start.
    virtual int GetAmountToCollectForNextReward() const = 0;
    /// Of the current entry, by the player's clock.
    virtual Engine::DateTime CurrentEventStartTime() const = 0;
};

} // namespace Client::Progression
