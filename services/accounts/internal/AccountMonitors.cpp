/*
 * Reacts to changes of the login that don't start with the player's own request. An external
 * logout, an expired user or a request refused for authentication leads to a logout on the device,
 * and the notification is told once that has worked. A detached account found half logged in after
 * boot is reported to analytics and logged out externally. These monitors subscribe in their
 * constructors and run their routines on a fiber they own. The last one starts no routine: it
 * switches synchronisation for authenticated synchronisers on or off.
 */
#include "services/accounts/internal/AccountMonitors.h"

#include "analytics/events/ClientErrorEvent.h"
#include "engine/core/CallStack.h"
#include "services/accounts/internal/LogCategories.h"

namespace KorvaneModules::AccountModule {

using ExternalAccountsSynchronization::ExternalUser;
using ExternalAccountsSynchronization::IExternalAccountRepository;
using Fibers::Routine;
using KorvaneCloud::RequestManagement::ICloudRequestRunner;
using KorvaneCloud::RequestManagement::ResponseInfo;
using KorvaneCloud::RequestManagement::ReturnCode;
using ProfileSynchronization::ILogoutNotification;
using UserSynchronization::CloudUser;

// The subscription goes through `this->parts`, because the parameter of the same name has been
// moved from. Its callback holds `this`, so the monitor has to stay at its address.
NativeLogoutMonitor::NativeLogoutMonitor(AccountParts parts, Ref<ILogoutNotification> notification)
    : parts(std::move(parts))
    , notification(std::move(notification))
    , accountLoggedOut(this->parts.externalAccounts->AccountLoggedOut().Subscribe(
          [this](const std::string& accountType) { fiber.Start(Run(accountType)); }))
{
}

Routine NativeLogoutMonitor::Run(std::string accountType)
{
    // Only the account in use matters: if "B" is reported as logged out while "A" is in use,
    // nothing is cleared.
    if (parts.externalAccounts->GetLoggedInAccountType() != accountType)
        co_return;
    KorvaneLogging::Log::Info(
        LogCategory(), [&] { return "Account of type " + accountType + " was logged out, logging out from device."; });
    // The external side is logged out already, so only the user and the profile are left to clear.
    // The notification comes last, when both are gone.
    co_yield parts.userState->ClearUser({.LogoutEverywhere = true});
    parts.profileAccess->ClearCache();
    notification->NotifyUserLoggedOutNatively(accountType);
}

UserExpirationMonitor::UserExpirationMonitor(
    UserSynchronization::IUserEvents& userEvents, Ref<ILogoutNotification> notification, Ref<IAccount> account)
    : notification(std::move(notification))
    , account(std::move(account))
    , userExpired(userEvents.UserExpired().Subscribe([this](const Ref<const CloudUser>& user) { OnUserExpired(user); }))
{
}

void UserExpirationMonitor::OnUserExpired(const Ref<const CloudUser>& user)
{
    if (user) // A first login has none, and cleans up after itself.
        fiber.Start(Run(user->AccountType.value_or("")));
}

Routine UserExpirationMonitor::Run(std::string accountType)
{
    const auto isLoggedOut = MakeRef<IAccount::Succeeded>();
    // Uses the full flow of the account, so the spinner appears and LoggedOut is raised as in any
    // other logout. If it is refused or fails, no notification is sent.
    co_yield account->DoLogout(isLoggedOut, {.SilentLogout = true, .LogoutEverywhere = false});
    if (isLoggedOut->value)
        notification->NotifyUserLoggedOutNatively(accountType);
}

// Listens to the request runner and not to single requests, so it doesn't matter which request was
// refused.
GwsAuthenticationFailedMonitor::GwsAuthenticationFailedMonitor(
    ICloudRequestRunner& requestRunner, Ref<IAccount> account, Ref<ILogoutNotification> notification)
    : account(std::move(account))
    , notification(std::move(notification))
    , headersReceived(requestRunner.OnHeadersReceived().Subscribe(
          [this](const ResponseInfo& response) { OnResponse(response.ReturnCode()); }))
{
}

// Needs a valid cloud user, since the account type for the notification is read from it. A user
// without a type is reported with an empty one.
void GwsAuthenticationFailedMonitor::OnResponse(int32_t returnCode)
{
    // One run at a time: its own logout request is likely to be refused too.
    if (returnCode == ReturnCode::AuthenticationFailed && account->HasValidCloudUser() && fiber.IsTerminated())
        fiber.Start(Run(account->GetCloudUser()->AccountType.value_or("")));
}

Routine GwsAuthenticationFailedMonitor::Run(std::string accountType)
{
    const auto isLoggedOut = MakeRef<IAccount::Succeeded>();
    // Forced, because DoLogout would otherwise turn down a detached account, although the web
    // service has just refused its request.
    co_yield account->DoLogout(
        isLoggedOut, {.SilentLogout = true, .LogoutEverywhere = false, .ForceLogoutFromDetachedAccount = true});
    if (isLoggedOut->value)
        notification->NotifyUserLoggedOutFromGws(accountType);
}

PartialDetachedAccountLoginMonitor::PartialDetachedAccountLoginMonitor(
    Ref<IAccount> account, AccountParts parts, ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle)
    : account(std::move(account))
    , parts(std::move(parts))
    , bootCompleted(lifeCycle.BootCompleted().Subscribe([this] { OnBootCompleted(); }))
{
}

void PartialDetachedAccountLoginMonitor::OnBootCompleted()
{
    // Continues only for a detached account that lacks a valid session or cloud user. A complete
    // login and an ordinary account are left alone.
    if (!parts.externalAccounts->IsAccountDetached() || account->IsUserLoggedIn())
        return;
    // Can be null; the event then carries neither account type nor id.
    const Ref<const ExternalUser> user = parts.externalAccounts->GetUser();
    parts.analytics->LogEvent(
        MakeRef<ClientErrorEvent>("PartialDetachedAccountLogin", Engine::CallStack::Capture().Text(), nullptr,
            user ? std::optional(user->AccountType) : std::nullopt, user ? std::optional(user->Id) : std::nullopt));
    // Goes to the external accounts directly, so there is no spinner, no LoggedOut event and no
    // notification, and the outcome is dropped.
    fiber.Start(parts.externalAccounts->PerformLogout({}, MakeRef<IAccount::Succeeded>()));
}

DetachedAccountMonitor::DetachedAccountMonitor(Ref<IExternalAccountRepository> externalAccounts,
    Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer, IAccount& account)
    : externalAccounts(std::move(externalAccounts))
    , cloudSynchronizer(std::move(cloudSynchronizer))
    , loggedIn(account.LoggedIn().Subscribe([this] { Apply(); }))
{
    // An account that is logged in already raises no LoggedIn now, so the current state has to be
    // applied once here.
    Apply();
}

void DetachedAccountMonitor::Apply() const
{
    // Off while detached, on otherwise. A successful switch raises LoggedIn too, so moving from a
    // detached account to an ordinary one turns synchronisation on again.
    cloudSynchronizer->ToggleSynchronizationForUserAuthenticatedSynchronisers(!externalAccounts->IsAccountDetached());
}

} // namespace KorvaneModules::AccountModule
