#pragma once

#include <string_view>

namespace KorvaneModules::ProfileSynchronization {

/// Tells the player of a logout that they didn't ask for.
class ILogoutNotification {
public:
    virtual ~ILogoutNotification() = default;

    /// By the provider of the account.
    virtual void NotifyUserLoggedOutNatively(std::string_view accountType) = 0;
    /// By the game's web service.
    virtual void NotifyUserLoggedOutFromGws(std::string_view accountType) = 0;
};

} // namespace KorvaneModules::ProfileSynchronization
