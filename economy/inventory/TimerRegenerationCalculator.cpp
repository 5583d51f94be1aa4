/*
 * Works out what an expired timer yields and how long the next one has to run, both from the
 * seconds since it ran out.
 */
#include "economy/inventory/TimerRegenerationCalculator.h"

#include <algorithm>

namespace KorvaneModules::InventoryItems {

using TimeTracking::ITimer;

namespace {

int64_t SecondsOverdue(const ITimer& timer)
{
    // A timer that hasn't run out yet counts as 0 seconds overdue.
    return std::max<int64_t>(timer.GetTimePassedInSeconds() - timer.GetDuration(), 0);
}

} // namespace

int32_t TimerRegenerationCalculator::CalculateAmountOfItemsToRegenerate(const ITimer& timer,
    const IQuantifiedInventory& quantifiedInventory, const ItemToRegenerate& entry, const IMaxItems& maxItems)
{
    const int32_t step = std::max(entry.AmountToRegenerate, 0);
    const int64_t room = int64_t(maxItems.MaxAllowed(entry.Item)) - quantifiedInventory.GetAmount(entry.Item);
    // Also taken at or above the limit, where room is 0 or less; the caller caps the result.
    if (step >= room)
        return step;

    const int32_t period = entry.RegenerationTimeInSeconds;
    // With a period of 600 and 1500 seconds overdue, 2 periods were missed, which makes 3 steps.
    const int64_t missedPeriods = period > 0 ? SecondsOverdue(timer) / period : 0;
    const int64_t steps = 1 + std::min(missedPeriods, room); // More add nothing, and might overflow.
    return static_cast<int32_t>(std::min(steps * step, room));
}

int32_t TimerRegenerationCalculator::GetRemainingTimeForNextItem(const ITimer& timer, const ItemToRegenerate& entry)
{
    const int32_t period = entry.RegenerationTimeInSeconds;
    // In the same case 1500 % 600 = 300 are used up and 300 remain; exactly on a boundary a full
    // period remains.
    return period > 0 ? period - static_cast<int32_t>(SecondsOverdue(timer) % period) : 0;
}

} // namespace KorvaneModules::InventoryItems
