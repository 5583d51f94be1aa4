#pragma once

#include "engine/text/DateTime.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace KorvaneModules::LocalNotifications {

struct LocalNotificationCustomDataKeys {
    static constexpr std::string_view ID = "id";
    static constexpr std::string_view ORIGIN = "originId";
};

/// What the device is to show at a given time. How its id and custom data travel is up to a platform's scheduler; until
/// there is one, they are dropped.
struct Notification {
    explicit Notification(std::string_view id) { }
    void AddCustomData(std::string_view key, std::string_view value) { }

    Engine::DateTime UtcWhen;
    std::string Body;
    /// For the app's icon.
    int32_t BadgeCount = 0;
};

} // namespace KorvaneModules::LocalNotifications
