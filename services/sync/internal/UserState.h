/*
 * Declares the logout of the cloud user. It clears the persisted user through the state handler
 * and announces this through the events invoker; a flag keeps a second logout from starting while
 * one is under way.
 */
#pragma once

#include "services/cloud/IRequestFactory.h"
#include "services/sync/internal/IUserEventsInvoker.h"
#include "services/sync/internal/UserPersistedState.h"

namespace KorvaneModules::UserSynchronization {

class UserState final : public IUserState {
public:
    UserState(Ref<IUserEventsInvoker> events, Ref<Persistance::PersistedStateHandler> state,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory);

    Fibers::Routine ClearUser(LogoutOptions logoutOptions) override;

private:
    const Ref<IUserEventsInvoker> events;
    const Ref<Persistance::PersistedStateHandler> state;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<bool> isCurrentlyLoggingOut = MakeRef<bool>(false); // shared with the logout, which may be ended after us
};

} // namespace KorvaneModules::UserSynchronization
