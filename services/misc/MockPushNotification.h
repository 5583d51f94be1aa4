#pragma once

#include "services/misc/IPushNotification.h"

namespace Client::Mocks {

/// The game sends no notifications.
class MockPushNotification final : public KorvaneModules::PushNotifications::IPushNotification {
public:
    using Notice = Event<const KorvaneModules::PushNotifications::PushNotificationData&>;

    Notice& PushNotificationReceived() override { return never; }
    Notice& PushNotificationOpened() override { return never; }
    bool ShouldAskForPermission() const override { return false; }
    bool IsRegisteredForNotifications() const override { return false; }
    std::string GetPlayerId() const override { return "MockPlayerId"; }
    void RegisterForPush() override { }
    void RegisterTagsProvider(Ref<KorvaneModules::PushNotifications::IPushTagProvider>) override { }
    void EnableSubscription() override { }
    void DisableSubscription() override { }

private:
    Notice never;
};

} // namespace Client::Mocks
