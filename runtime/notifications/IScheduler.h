#pragma once

#include "runtime/notifications/Notification.h"

namespace KorvaneModules::LocalNotifications {

class IScheduler {
public:
    virtual ~IScheduler() = default;

    virtual void ScheduleNotification(const Notification& notification) = 0;
    virtual void CancelNotification(std::string_view notificationId) = 0;
};

/// For platforms that show no notifications, which are all that the game runs on.
class MockScheduler final : public IScheduler {
public:
    void ScheduleNotification(const Notification&) override { }
    void CancelNotification(std::string_view) override { }
};

} // namespace KorvaneModules::LocalNotifications
