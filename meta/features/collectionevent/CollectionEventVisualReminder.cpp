/*
 * Records one change of the player's place in the event as fixed numbers and turns the steps
 * reached into rewards to show.
 */
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"

namespace Client {

// Seven ints in a row: the compiler won't notice two that are swapped, so keep to previous,
// current, total.
CollectionEventVisualReminder::CollectionEventVisualReminder(int previousAmountCollected, int previousRewardIndex,
    int previousEventEntryIndex, int currentAmountCollected, int currentRewardIndex, int currentEventEntryIndex,
    int totalAmountCollected, const std::vector<CollectionEventRewardConfig>& rewardsGiven)
    : PreviousAmountCollected(previousAmountCollected)
    , PreviousRewardIndex(previousRewardIndex)
    , PreviousEventEntryIndex(previousEventEntryIndex)
    , CurrentAmountCollected(currentAmountCollected)
    , CurrentRewardIndex(currentRewardIndex)
    , CurrentEventEntryIndex(currentEventEntryIndex)
    , TotalAmountCollected(totalAmountCollected)
{
    // Copies item and amount, so the reminder doesn't depend on the caller's list afterwards.
    for (const CollectionEventRewardConfig& step : rewardsGiven)
        rewards.push_back({step.ItemId, step.RewardAmount});
}

} // namespace Client
