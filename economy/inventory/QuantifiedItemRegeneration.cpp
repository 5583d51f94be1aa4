/*
 * Keeps a countdown running for items that have a regeneration rule and are below their limit, and
 * adds what is due when it runs out. Boot, inventory changes and configuration updates lead to
 * StartOrStop, which adds or removes the item's timer. Expiry leads to OnTimerExpired, which works
 * out the amount, replaces the timer and only then fills the inventory. Whether an item is
 * regenerating is not stored here: it is read from the time tracker by the timer's name.
 */
#include "economy/inventory/QuantifiedItemRegeneration.h"

#include "economy/inventory/InventorySuffixes.h"
#include "economy/inventory/TimerRegenerationCalculator.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

#include <algorithm>

namespace KorvaneModules::InventoryItems {

using TimeTracking::ITimer;

namespace {

std::string TimerNameOf(std::string_view item)
{
    // Adding and looking up both build the name here, so a timer that was added is found again
    // under its item.
    return std::string(item).append(InventorySuffixes::REGENERATION);
}

} // namespace

QuantifiedItemRegeneration::QuantifiedItemRegeneration(Ref<TimeTracking::ITimeTracker> timeTracker,
    Ref<IQuantifiedInventory> quantifiedInventory, Ref<IMaxItems> maxItems, Ref<IRegenerationItems> regenerationItems,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
    Configuration::IConfigurationRepository& configuration)
    : timeTracker(std::move(timeTracker))
    , quantifiedInventory(std::move(quantifiedInventory))
    , maxItems(std::move(maxItems))
    , regenerationItems(std::move(regenerationItems))
{
    // The parameter of the same name has been moved from by now, so the member has to be reached
    // through this.
    timerExpired = this->timeTracker->TimerExpired().Subscribe([this](const auto& timer) { OnTimerExpired(timer); });
    bootCompleted = lifeCycleEvents.BootCompleted().Subscribe([this] { FollowConfiguration(); });
    inventoryChanged = this->quantifiedInventory->InventoryChanged().Subscribe(
        [this](const InventoryChangedData& change) { StartOrStop(change.Item); });
    configurationUpdated = configuration.ConfigurationUpdated().Subscribe([this] { FollowConfiguration(); });
}

void QuantifiedItemRegeneration::RegisterItem(std::string_view item, int32_t regenerationTimeInSeconds)
{
    if (InventoryItemTypeChecker::IsUnlimitedItemType(item) || InventoryItemTypeChecker::IsTokenItemType(item))
        return;
    // A running timer is left alone, so further changes below the limit don't restart the wait. A
    // period of 0, which the calculator gives for a rule without a positive one, starts nothing.
    if (regenerationTimeInSeconds > 0 && !IsItemRegenerating(item) && RoomFor(item) > 0)
        timeTracker->AddTimer(TimerNameOf(item), regenerationTimeInSeconds);
}

int32_t QuantifiedItemRegeneration::GetTimeLeftInSeconds(std::string_view item) const
{
    const Ref<ITimer> timer = TimerOf(item);
    return timer ? timer->GetTimeLeftInSeconds() : 0;
}

void QuantifiedItemRegeneration::OnTimerExpired(const Ref<ITimer>& timer)
{
    const std::string item = InventorySuffixes::Without(timer->GetIdentifier(), InventorySuffixes::REGENERATION);
    // Passes and other features have timers too, and a timer of ours may have been dropped while those before it were
    // announced: neither brings anything back.
    if (TimerOf(item) != timer)
        return;
    const std::optional<ItemToRegenerate> entry = regenerationItems->TryGetRegenerationItem(item);
    if (!entry)
        return;

    // Both are taken before the inventory changes. A single step may exceed the room: with a limit
    // of 5, 3 owned and a step of 4, room is 2 and due is 4, so no timer follows and 2 are added.
    const int32_t room = RoomFor(item);
    const int32_t due = TimerRegenerationCalculator::CalculateAmountOfItemsToRegenerate(
        *timer, *quantifiedInventory, *entry, *maxItems);
    // Has to go before RegisterItem, which does nothing while the item still has a timer.
    timeTracker->RemoveTimer(timer);
    // Before the amount changes: that would start a whole period, where the old rhythm is to go on.
    if (due < room && entry->RestartIfNotAtMax)
        RegisterItem(item, TimerRegenerationCalculator::GetRemainingTimeForNextItem(*timer, *entry));
    quantifiedInventory->Add(item, std::min(due, room));
}

void QuantifiedItemRegeneration::FollowConfiguration()
{
    for (const ItemToRegenerate& entry : regenerationItems->GetRegenerationItems()) {
        // This may add or remove the timer, so it is looked up only afterwards.
        StartOrStop(entry.Item);
        // A shorter period also holds for who waits already, and from the start of the wait. Of two rules for an item
        // the first counts.
        const Ref<ITimer> timer = TimerOf(entry.Item);
        const std::optional<ItemToRegenerate> rule = regenerationItems->TryGetRegenerationItem(entry.Item);
        // The smaller value wins: a wait of 1800 seconds drops to 1200 under a rule of 1200, but
        // stays 1800 under one of 3600. A shortened wait after a restart isn't stretched to the
        // full period either.
        if (timer && rule && rule->RegenerationTimeInSeconds > 0)
            timer->GetData()->Duration = std::min(timer->GetDuration(), rule->RegenerationTimeInSeconds);
    }
}

void QuantifiedItemRegeneration::StartOrStop(const std::string& item)
{
    const std::optional<ItemToRegenerate> entry = regenerationItems->TryGetRegenerationItem(item);
    if (!entry)
        return;
    // An item that gets filled up loses the wait it had begun; when it drops below the limit
    // again, a whole period starts.
    if (RoomFor(item) > 0)
        RegisterItem(item, entry->RegenerationTimeInSeconds);
    else if (const Ref<ITimer> timer = TimerOf(item))
        timeTracker->RemoveTimer(timer);
}

Ref<ITimer> QuantifiedItemRegeneration::TimerOf(std::string_view item) const
{
    return timeTracker->GetTimer(TimerNameOf(item));
}

int32_t QuantifiedItemRegeneration::RoomFor(std::string_view item) const
{
    const int32_t limit = maxItems->MaxAllowed(item);
    // The amount is capped before subtracting: 8 owned with a limit of 5 gives 5 - 5 = 0, not -3.
    return limit - std::min(quantifiedInventory->GetAmount(item), limit);
}

} // namespace KorvaneModules::InventoryItems
