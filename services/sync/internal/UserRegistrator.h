#pragma once

#include "services/cloud/IRequestFactory.h"
#include "services/sync/ICloudSynchronizer.h"
#include "services/sync/internal/IUserEventsInvoker.h"
#include "services/sync/internal/UserInfoBuilder.h"
#include "services/sync/internal/UserPersistedState.h"

namespace KorvaneModules::UserSynchronization::UserRegistration {

/// One stay of one person. Type and id are empty while nobody is logged in.
struct Login {
    std::string accountType;
    std::string externalId;
    int32_t logoutsBefore = 0;

    bool operator==(const Login&) const = default;
};

struct SynchronizationResult {
    /// Holds a user when the state is `Success`.
    Ref<KorvaneCloud::Api::CreateOrUpdateUserResult> userData;
    /// Of the facts that were sent.
    std::string userHash;
    ResultState resultState = ResultState::Failed;
    /// The login for which the web service was asked.
    Login login;

    static void Describe(TypeDescription<SynchronizationResult>& type);
};

/// The part of the pass that keeps a cloud user for whoever is logged in externally. A login and the pass may both
/// have a request under way; each applies its own answer, unless the login that it was asked for has ended.
class UserRegistrator final : public CloudSynchronization::CloudSynchronizable<SynchronizationResult>,
                              public IUserRegistrator,
                              public IUserEvents,
                              public IUserEventsInvoker {
public:
    UserRegistrator(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<Persistance::PersistedStateHandler> state, UserInfoBuilder userInfoBuilder,
        const CloudSynchronization::ICloudSynchronizer& owner);

    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override;
    Fibers::Routine Synchronize(Ref<Result> result) override;
    void OnNewData(const Ref<SynchronizationResult>& data) override;

    Fibers::Routine CreateOrUpdateUser(
        CreateOrUpdateUserOptions options, Ref<Fibers::EnumeratorResult<SynchronizeResult>> result) override;

    UserEvent& UserChanged() override { return userChanged; }
    UserEvent& UserUpdated() override { return userUpdated; }
    UserEvent& UserExpired() override { return userExpired; }

    void UserChanged(const Ref<const CloudUser>& user) override { userChanged.Raise(user); }
    void UserUpdated(const Ref<const CloudUser>& user) override { userUpdated.Raise(user); }

private:
    Login CurrentLogin() const;
    Fibers::Routine RunRequest(bool doMigrate, Ref<SynchronizationResult> outcome);

    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<Persistance::PersistedStateHandler> state;
    const UserInfoBuilder userInfoBuilder;
    const CloudSynchronization::ICloudSynchronizer& owner;
    UserEvent userChanged;
    UserEvent userUpdated;
    UserEvent userExpired;
};

} // namespace KorvaneModules::UserSynchronization::UserRegistration
