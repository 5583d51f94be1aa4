/*
 * Keeps passes as timers in the time tracker and holds no times itself. Add extends a pass and
 * raises the added event. When the tracker announces that a timer ran out, OnTimerExpired removes
 * it and raises the expired event.
 */
#include "economy/inventory/UnlimitedInventory.h"

#include "economy/inventory/InventorySuffixes.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace KorvaneModules::InventoryItems {

using TimeTracking::ITimer;

UnlimitedInventory::UnlimitedInventory(Ref<TimeTracking::ITimeTracker> timeTracker)
    : timeTracker(std::move(timeTracker))
    , timerExpired(this->timeTracker->TimerExpired().Subscribe([this](const auto& timer) { OnTimerExpired(timer); }))
{
}

void UnlimitedInventory::Add(const std::string& item, int32_t seconds)
{
    if (seconds <= 0)
        throw std::invalid_argument("Should not add no or negative time");
    if (!InventoryItemTypeChecker::IsUnlimitedItemType(item))
        throw std::invalid_argument("Unlimited items must end with _Unlimited");

    // Summed in 64 bits and capped, as the total may exceed an int32_t. With 100 seconds left,
    // adding 3600 gives a timer of 3700.
    const int64_t sum = GetTimeLeft(item).count() + seconds;
    timeTracker->AddTimer(item, static_cast<int32_t>(std::min<int64_t>(sum, std::numeric_limits<int32_t>::max())));
    unlimitedItemAdded.Raise(item);
}

bool UnlimitedInventory::ExistsAndIsActive(std::string_view item) const
{
    const Ref<ITimer> timer = timeTracker->GetTimer(item);
    // A timer that has run out may still be there until OnTimerExpired removes it.
    return timer && !timer->HasExpired();
}

std::chrono::seconds UnlimitedInventory::GetTimeLeft(std::string_view item) const
{
    const Ref<ITimer> timer = timeTracker->GetTimer(item);
    const bool isPass = timer && InventoryItemTypeChecker::IsUnlimitedItemType(item);
    return std::chrono::seconds(isPass ? timer->GetTimeLeftInSeconds() : 0);
}

void UnlimitedInventory::OnTimerExpired(const Ref<ITimer>& timer)
{
    // The tracker announces the timers of other features too.
    if (!InventoryItemTypeChecker::IsUnlimitedItemType(timer->GetIdentifier()))
        return;
    // Removed before the event, so listeners that ask about the pass no longer find it.
    timeTracker->RemoveTimer(timer);
    unlimitedItemExpired.Raise(timer->GetIdentifier());
}

} // namespace KorvaneModules::InventoryItems
