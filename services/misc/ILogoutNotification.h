#pragma once

#include <string_view>

namespace KorvaneModules::ProfileSynchronization {

/// Tells the player of a logout that they didn't ask for.
class ILogoutNotification {
public:
    virtual ~ILogoutNotification() = default;

    /// The provider of the account has logged the player out.
    virtual void NotifyUserLoggedOutNatively(std::string_view accountType) = 0;
    /// The game's web service has logged the player out.
    virtual void NotifyUserLoggedOutFromGws(std::string_view accountType) = 0;
};

} // namespace KorvaneModules::ProfileSynchronization
