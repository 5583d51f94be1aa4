#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <string>

namespace KorvaneModules::PushNotifications {

struct PushNotificationPayload {
    std::string title;
    std::string body;
    /// Opened when the player opens the notification.
    std::string launchURL;
    JsonTable additionalData;
};

struct PushNotificationData {
    PushNotificationPayload payload;
};

/// A source of the tags by which the push service picks whom to notify.
class IPushTagProvider {
public:
    virtual ~IPushTagProvider() = default;
};

class IPushNotification {
public:
    virtual ~IPushNotification() = default;

    /// While the game runs.
    virtual Event<const PushNotificationData&>& PushNotificationReceived() = 0;
    virtual Event<const PushNotificationData&>& PushNotificationOpened() = 0;
    virtual bool ShouldAskForPermission() const = 0;
    virtual bool IsRegisteredForNotifications() const = 0;
    /// What the push service calls this player.
    virtual std::string GetPlayerId() const = 0;
    virtual void RegisterForPush() = 0;
    virtual void RegisterTagsProvider(Ref<IPushTagProvider> tagProvider) = 0;
    virtual void EnableSubscription() = 0;
    virtual void DisableSubscription() = 0;
};

} // namespace KorvaneModules::PushNotifications
