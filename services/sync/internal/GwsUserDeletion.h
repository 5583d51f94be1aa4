/*
 * Declares the deletion of a user and the question whether a given user was deleted. Both rest on
 * one id in the persisted state, so the answer outlives a restart.
 */
#pragma once

#include "services/cloud/IRequestFactory.h"
#include "services/sync/internal/UserPersistedState.h"

namespace KorvaneModules::UserSynchronization {

/// Signs as the device, since the user has been logged out by then.
class GwsUserDeletion final : public IUserDeletion {
public:
    GwsUserDeletion(
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory, Ref<Persistance::PersistedStateHandler> state);

    // The user must not be null, as its id is read at once.
    Fibers::Routine DeleteUser(
        Ref<const CloudUser> user, Ref<Fibers::EnumeratorResult<DeleteUserResult>> result) override;
    // A single id is kept, so a later deletion replaces the earlier one.
    bool HasBeenDeleted(const std::string& userId) const override { return state->GetDeletedUserId() == userId; }

private:
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<Persistance::PersistedStateHandler> state;
};

} // namespace KorvaneModules::UserSynchronization
