#pragma once

#include "fibers/Routine.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

class IUserNotification {
public:
    virtual ~IUserNotification() = default;

    /// Ends when the player has been told.
    virtual Fibers::Routine NotifyUserLogoutFromUnsupportedAccountType() = 0;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
