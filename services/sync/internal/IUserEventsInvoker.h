#pragma once

#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::UserSynchronization {

/// Raises the events of `IUserEvents` that have these names.
class IUserEventsInvoker {
public:
    virtual ~IUserEventsInvoker() = default;

    virtual void UserChanged(const Ref<const CloudUser>& user) = 0;
    virtual void UserUpdated(const Ref<const CloudUser>& user) = 0;
};

} // namespace KorvaneModules::UserSynchronization
