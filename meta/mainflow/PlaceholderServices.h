/*
 * Fills service interfaces with classes that do next to nothing, so that code which needs such a
 * service can be given one. The methods keep no state and show nothing to the player; the one for
 * unsupported account types writes a log line.
 */
#pragma once

#include "engine/core/Log.h"
#include "presentation/dialogs/ISpinnerViewController.h"
#include "services/misc/ILogoutNotification.h"
#include "services/misc/IUserNotification.h"

// Views that the shared packages ask for and this game doesn't have.

namespace Client::Mocks {

class MockSpinnerViewController final : public KorvaneModules::SharedViewControllers::ISpinnerViewController {
public:
    void ShowView(std::string_view) override { }
    void UpdateMessage(std::string_view) override { }
    void CloseView() override { }
};

class MockUserNotification final : public KorvaneModules::ExternalAccountsSynchronization::IUserNotification {
public:
    Fibers::Routine NotifyUserLogoutFromUnsupportedAccountType() override
    {
        Engine::Log::Plain(
            "MockUserNotification: NotifyUserLogoutFromUnsupportedAccountType called. This is a mock implementation.");
        // Makes the function a coroutine, so whoever waits for this routine gets one that ends
        // without waiting for the player.
        co_return;
    }
};

class MockLogoutNotification final : public KorvaneModules::ProfileSynchronization::ILogoutNotification {
public:
    void NotifyUserLoggedOutNatively(std::string_view) override { }
    void NotifyUserLoggedOutFromGws(std::string_view) override { }
};

} // namespace Client::Mocks
