#pragma once

#include "services/cloud/IRequestFactory.h"
#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::UserSynchronization {

/// Signs as the device, since the user has been logged out by then.
class GwsUserDeletion final : public IUserDeletion {
public:
    explicit GwsUserDeletion(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory);

    Fibers::Routine DeleteUser(
        Ref<const CloudUser> user, Ref<Fibers::EnumeratorResult<DeleteUserResult>> result) override;

private:
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
};

} // namespace KorvaneModules::UserSynchronization
