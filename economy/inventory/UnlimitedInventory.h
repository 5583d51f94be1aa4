#pragma once

#include "services/timers/ITimeTracker.h"

#include <chrono>
#include <string>
#include <string_view>

namespace KorvaneModules::InventoryItems {

/// Passes, by their own names: "Life_Unlimited".
class IUnlimitedInventory {
public:
    virtual ~IUnlimitedInventory() = default;

    virtual Event<const std::string&>& UnlimitedItemAdded() = 0;
    virtual Event<const std::string&>& UnlimitedItemExpired() = 0;

    /// On top of what is left. Throws when the seconds are not above 0, or the name is not that of a pass.
    virtual void Add(const std::string& item, int32_t seconds) = 0;
    virtual bool ExistsAndIsActive(std::string_view item) const = 0;
    virtual std::chrono::seconds GetTimeLeft(std::string_view item) const = 0;
};

/// Each pass is a timer of its name.
class UnlimitedInventory final : public IUnlimitedInventory {
public:
    explicit UnlimitedInventory(Ref<TimeTracking::ITimeTracker> timeTracker);

    Event<const std::string&>& UnlimitedItemAdded() override { return unlimitedItemAdded; }
    Event<const std::string&>& UnlimitedItemExpired() override { return unlimitedItemExpired; }

    void Add(const std::string& item, int32_t seconds) override;
    bool ExistsAndIsActive(std::string_view item) const override;
    std::chrono::seconds GetTimeLeft(std::string_view item) const override;

private:
    void OnTimerExpired(const Ref<TimeTracking::ITimer>& timer);

    const Ref<TimeTracking::ITimeTracker> timeTracker;
    Event<const std::string&> unlimitedItemAdded;
    Event<const std::string&> unlimitedItemExpired;
    Subscription timerExpired;
};

} // namespace KorvaneModules::InventoryItems
