/*
 * Checks during a pass whether the cached cloud user may stay logged in. It waits for the external
 * account providers, then clears the user if the account type is not supported or the external
 * session is no longer valid. It works by these side effects alone and hands no data to the pass.
 */
#include "services/sync/internal/CloudUserCheckerSynchronizer.h"

#include "fibers/FiberHelper.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"

namespace KorvaneModules::UserSynchronization {

using CloudSynchronization::AuthenticationMode;
using CloudSynchronization::SynchronizationFrequency;
using ExternalAccountsSynchronization::IExternalAccountRepository;
using ExternalAccountsSynchronization::IUserNotification;

CloudUserCheckerSynchronizer::CloudUserCheckerSynchronizer(Ref<IExternalAccountRepository> externalAccounts,
    Ref<IUserCache> userCache, Ref<IUserState> userState, Ref<IUserNotification> userNotification,
    Ref<Analytics::Interfaces::IAnalytics> analytics)
    : externalAccounts(std::move(externalAccounts))
    , userCache(std::move(userCache))
    , userState(std::move(userState))
    , userNotification(std::move(userNotification))
    , analytics(std::move(analytics))
{
}

AuthenticationMode CloudUserCheckerSynchronizer::GetAuthenticationMode() const
{
    return AuthenticationMode::User;
}

SynchronizationFrequency CloudUserCheckerSynchronizer::GetSynchronizationFrequency() const
{
    return SynchronizationFrequency::Resume;
}

// The result is left unnamed and unset, so the synchronizer finds no value and never calls
// OnNewData.
Fibers::Routine CloudUserCheckerSynchronizer::Synchronize(Ref<Fibers::EnumeratorResult<Engine::AnyRef>>)
{
    const auto areReady = [accounts = externalAccounts] { return accounts->AreAllInitialized(); };
    co_yield FiberHelper::WaitUntil(areReady, LongestWaitForProviders);
    // Asked again because the wait also ends when its time is up. Judging the accounts before they
    // are ready could log out a valid user.
    if (!areReady())
        co_return;

    const Ref<const CloudUser> user = userCache->GetUser();
    if (!user)
        co_return;
    if (!externalAccounts->IsAccountTypeSupported(user->AccountType.value_or(""))) {
        analytics->LogEvent(
            MakeRef<ExternalUserDeregisteredDueToUnsupportedEvent>(user->AccountType, user->ExternalId));
        // Here the logout is not asked for everywhere, unlike for an invalid session below. The
        // notification follows once the user has been cleared.
        co_yield userState->ClearUser({.LogoutEverywhere = false});
        co_yield userNotification->NotifyUserLogoutFromUnsupportedAccountType();
    } else if (!externalAccounts->IsSessionValid()) {
        co_yield userState->ClearUser({.LogoutEverywhere = true});
    }
}

} // namespace KorvaneModules::UserSynchronization
