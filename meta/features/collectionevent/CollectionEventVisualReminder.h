#pragma once

#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "meta/mainflow/VisualReminders.h"

namespace Client {

/// A change of the player's place in the collection event, which the main screen has yet to show.
class CollectionEventVisualReminder final : public IVisualReminder {
public:
    CollectionEventVisualReminder(int previousAmountCollected, int previousRewardIndex, int previousEventEntryIndex,
        int currentAmountCollected, int currentRewardIndex, int currentEventEntryIndex, int totalAmountCollected,
        const std::vector<CollectionEventRewardConfig>& rewardsGiven);

    const int PreviousAmountCollected;
    const int PreviousRewardIndex;
    const int PreviousEventEntryIndex;
    const int CurrentAmountCollected;
    const int CurrentRewardIndex;
    const int CurrentEventEntryIndex;
    /// The special items that counted, all of them for the previous entry.
    const int TotalAmountCollected;

    /// One for each step that was reached, in order.
    const std::vector<VisualReminderReward>& Rewards() const override { return rewards; }

private:
    std::vector<VisualReminderReward> rewards;
};

} // namespace Client
