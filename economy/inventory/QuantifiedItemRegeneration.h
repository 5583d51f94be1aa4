#pragma once

#include "economy/inventory/MaxItems.h"
#include "economy/inventory/PersistedQuantifiedInventory.h"
#include "economy/inventory/RegenerationItems.h"
#include "services/timers/ITimeTracker.h"

namespace KorvaneModules::ApplicationLifeCycle {
class IApplicationLifeCycleEvents;
}

namespace KorvaneModules::Configuration {
class IConfigurationRepository;
}

namespace KorvaneModules::InventoryItems {

class IQuantifiedItemRegeneration {
public:
    virtual ~IQuantifiedItemRegeneration() = default;

    /// Starts the item's timer, unless it runs or the item is at its limit. Passes and free tokens get none.
    virtual void RegisterItem(std::string_view item, int32_t regenerationTimeInSeconds) = 0;
    virtual bool IsItemRegenerating(std::string_view item) const = 0;
    /// To the next step; 0 without a timer.
    virtual int32_t GetTimeLeftInSeconds(std::string_view item) const = 0;
};

/// Brings items back step by step: a timer runs for as long as an item is below its limit. What comes back goes
/// straight into the store, without a transaction and its events.
class QuantifiedItemRegeneration final : public IQuantifiedItemRegeneration {
public:
    QuantifiedItemRegeneration(Ref<TimeTracking::ITimeTracker> timeTracker,
        Ref<IQuantifiedInventory> quantifiedInventory, Ref<IMaxItems> maxItems,
        Ref<IRegenerationItems> regenerationItems, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents,
        Configuration::IConfigurationRepository& configuration);

    void RegisterItem(std::string_view item, int32_t regenerationTimeInSeconds) override;
    bool IsItemRegenerating(std::string_view item) const override { return TimerOf(item) != nullptr; }
    int32_t GetTimeLeftInSeconds(std::string_view item) const override;

private:
    void OnTimerExpired(const Ref<TimeTracking::ITimer>& timer);
    /// Both its limits and its periods may have changed, also while the game was closed.
    void FollowConfiguration();
    /// Below the limit an item has a timer, at it and above none.
    void StartOrStop(const std::string& item);

    Ref<TimeTracking::ITimer> TimerOf(std::string_view item) const;
    /// Below the limit; 0 at it and above.
    int32_t RoomFor(std::string_view item) const;

    const Ref<TimeTracking::ITimeTracker> timeTracker;
    const Ref<IQuantifiedInventory> quantifiedInventory;
    const Ref<IMaxItems> maxItems;
    const Ref<IRegenerationItems> regenerationItems;
    Subscription timerExpired;
    Subscription bootCompleted;
    Subscription inventoryChanged;
    Subscription configurationUpdated;
};

} // namespace KorvaneModules::InventoryItems
