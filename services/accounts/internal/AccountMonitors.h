#pragma once

#include "fibers/Fiber.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/accounts/internal/AccountParts.h"
#include "services/cloud/ICloudRequestRunner.h"
#include "services/misc/ILogoutNotification.h"
#include "services/sync/ICloudSynchronizer.h"

// They keep the account whole when something other than its own flows changes it. Each listens for as long as it lives.

namespace KorvaneModules::AccountModule {

/// The provider has ended the session: the cloud user and the profile go too.
class NativeLogoutMonitor {
public:
    NativeLogoutMonitor(AccountParts parts, Ref<ProfileSynchronization::ILogoutNotification> notification);

private:
    Fibers::Routine Run(std::string accountType);

    const AccountParts parts;
    const Ref<ProfileSynchronization::ILogoutNotification> notification;
    Fibers::Fiber fiber;
    Subscription accountLoggedOut;
};

/// The web service has refused the provider's access token: the player is logged out, unless detached.
class UserExpirationMonitor {
public:
    UserExpirationMonitor(UserSynchronization::IUserEvents& userEvents,
        Ref<ProfileSynchronization::ILogoutNotification> notification, Ref<IAccount> account);

private:
    void OnUserExpired(const Ref<const UserSynchronization::CloudUser>& user);
    Fibers::Routine Run(std::string accountType);

    const Ref<ProfileSynchronization::ILogoutNotification> notification;
    const Ref<IAccount> account;
    Fibers::Fiber fiber;
    Subscription userExpired;
};

/// The web service has refused a signature: the player is logged out, also when detached.
class GwsAuthenticationFailedMonitor {
public:
    GwsAuthenticationFailedMonitor(KorvaneCloud::RequestManagement::ICloudRequestRunner& requestRunner,
        Ref<IAccount> account, Ref<ProfileSynchronization::ILogoutNotification> notification);

private:
    void OnResponse(int32_t returnCode);
    Fibers::Routine Run(std::string accountType);

    const Ref<IAccount> account;
    const Ref<ProfileSynchronization::ILogoutNotification> notification;
    Fibers::Fiber fiber;
    Subscription headersReceived;
};

/// The game starts with the session of a detached provider but no cloud user: that session is ended.
class PartialDetachedAccountLoginMonitor {
public:
    PartialDetachedAccountLoginMonitor(
        Ref<IAccount> account, AccountParts parts, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle);

private:
    void OnBootCompleted();

    const Ref<IAccount> account;
    const AccountParts parts;
    Fibers::Fiber fiber;
    Subscription bootCompleted;
};

/// Switches the user's parts of the pass off for a detached login, and on for any other.
class DetachedAccountMonitor {
public:
    DetachedAccountMonitor(Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts,
        Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer, IAccount& account);

private:
    void Apply() const;

    const Ref<ExternalAccountsSynchronization::IExternalAccountRepository> externalAccounts;
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    Subscription loggedIn;
};

/// All five, in the order in which they hear of events.
struct AccountMonitors {
    NativeLogoutMonitor nativeLogout;
    UserExpirationMonitor userExpiration;
    GwsAuthenticationFailedMonitor authenticationFailed;
    PartialDetachedAccountLoginMonitor partialDetachedLogin;
    DetachedAccountMonitor detachedAccount;
};

} // namespace KorvaneModules::AccountModule
