/*
 * Answers questions about the external account, and carries out login and logout, by passing them
 * on to one of the registered providers. Who is logged in is not stored here: Current asks the
 * providers anew on each call, so an answer can change between two calls. A login names its
 * provider and must get past ObjectionToLogin, while a logout without a type goes to the current
 * provider. Analytics hear of a login or logout after it has succeeded. Logouts that a provider
 * announces itself are passed on with its account type.
 */
#include "services/accounts/internal/ExternalAccountRepository.h"

#include "analytics/events/ClientErrorEvent.h"
#include "engine/core/CallStack.h"
#include "services/accounts/AccountAnalyticsEvents.h"
#include "services/accounts/internal/LogCategories.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::ExternalAccountsSynchronization {

using Fibers::Routine;

ExternalAccountRepository::ExternalAccountRepository(Ref<Analytics::Interfaces::IAnalytics> analytics,
    Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics, Ref<AccountTypes> accountTypes)
    : analytics(std::move(analytics))
    , externalAnalytics(std::move(externalAnalytics))
    , accountTypes(std::move(accountTypes))
{
}

void ExternalAccountRepository::RegisterExternalAccount(Ref<IExternalAccount> externalAccount)
{
    const std::string type = externalAccount->AccountType();
    // Checked before anything is changed, so a refused duplicate leaves neither a subscription nor
    // a provider behind.
    if (Find(type))
        throw std::logic_error("External account type of " + type + " already registered!");
    // The handler outlives this call, so it holds its own copy of the type. The subscription is
    // taken before the provider is moved from below.
    providersLoggedOut.push_back(
        externalAccount->AccountLoggedOut().Subscribe([this, type] { accountLoggedOut.Raise(type); }));
    providers.push_back(std::move(externalAccount));
}

// Picks the first provider, in order of registration, that has a valid session and is supported
// here, but prefers one that isn't detached. With a detached A registered before an ordinary B,
// both with a session, the loop remembers A and then returns B; without B's session it returns A.
// Null when no provider qualifies.
Ref<IExternalAccount> ExternalAccountRepository::Current() const
{
    Ref<IExternalAccount> firstDetached;
    for (const Ref<IExternalAccount>& provider : providers) {
        if (!provider->IsSessionValid() || !provider->IsAccountSupportedOnPlatform())
            continue;
        if (!Engine::Cast<IDetachedAccount>(provider))
            return provider;
        if (!firstDetached)
            firstDetached = provider;
    }
    return firstDetached;
}

Ref<IExternalAccount> ExternalAccountRepository::Find(const std::string& accountType) const
{
    const auto found = std::ranges::find(providers, accountType, &IExternalAccount::AccountType);
    return found == providers.end() ? nullptr : *found;
}

bool ExternalAccountRepository::HasValidUser() const
{
    const Ref<IExternalAccount> provider = Current();
    return provider && provider->HasValidUser();
}

bool ExternalAccountRepository::IsAccountDetached() const
{
    return Engine::Cast<IDetachedAccount>(Current()) != nullptr;
}

Ref<const ExternalUser> ExternalAccountRepository::GetUser() const
{
    const Ref<IExternalAccount> provider = Current();
    return provider ? provider->GetUser() : nullptr;
}

std::vector<ExternalUser> ExternalAccountRepository::GetFriendsUsers() const
{
    const Ref<IExternalAccount> provider = Current();
    return provider ? provider->GetFriendsUsers() : std::vector<ExternalUser>();
}

std::optional<std::string> ExternalAccountRepository::GetLoggedInAccountType() const
{
    const Ref<IExternalAccount> provider = Current();
    return provider ? std::optional(provider->AccountType()) : std::nullopt;
}

// Reads the configuration on each call, so a changed one takes effect without a restart of the
// repository. A type without an entry counts as disabled.
bool ExternalAccountRepository::IsAccountTypeEnabled(const std::string& accountType) const
{
    const Ref<ExternalAccountsSynchronizationConfiguration> configuration = accountTypes->Get();
    const std::vector<AccountTypeConfiguration>& entries = configuration->AccountTypeConfigurations;
    const auto found = std::ranges::find(entries, accountType, &AccountTypeConfiguration::AccountType);
    return found != entries.end() && found->Enabled;
}

bool ExternalAccountRepository::AreAllInitialized() const
{
    // Also true while no provider is registered, as all_of holds for an empty list.
    return std::ranges::all_of(providers, &IExternalAccount::IsInitialized);
}

// Returns the first reason found. The order matters: an empty list gets its own message, and the
// null check has to come before the provider is asked about the platform.
std::optional<std::string> ExternalAccountRepository::ObjectionToLogin(const std::string& accountType) const
{
    const Ref<IExternalAccount> provider = Find(accountType);
    if (providers.empty())
        return "No external account types registered!";
    if (!provider)
        return "External account type of " + accountType + " not registered!";
    if (!provider->IsAccountSupportedOnPlatform())
        return "External account type of " + accountType + " not supported!";
    if (!IsAccountTypeEnabled(accountType))
        return "External account type of " + accountType + " is disabled from live-ops configuration!";
    return std::nullopt;
}

// The type is taken by value because the routine may go on after the caller's argument is gone.
Routine ExternalAccountRepository::PerformLogin(std::string externalAccountType, Ref<Succeeded> result)
{
    // Set first, so that a refused login reads as failed even if the caller passes a box that has
    // been used before.
    result->value = false;
    if (const std::optional<std::string> objection = ObjectionToLogin(externalAccountType)) {
        KorvaneLogging::Log::Error(Logging::LogCategory(), [&] { return *objection; });
        co_return;
    }
    const Ref<IExternalAccount> provider = Find(externalAccountType);
    co_yield provider->DoLogin(result);
    if (!result->value)
        co_return;
    // Read after the login, since the event describes the user whom it has brought in.
    const Ref<const ExternalUser> user = provider->GetUser();
    analytics->LogEvent(MakeRef<ExternalUserRegisteredEvent>(*user));
    externalAnalytics->Track("user_registered", user->AccountType);
}

Routine ExternalAccountRepository::PerformLogout(LogoutOptions logoutOptions, Ref<Succeeded> result)
{
    return Logout(std::move(logoutOptions), false, std::move(result));
}

Routine ExternalAccountRepository::PerformSilentLogout(LogoutOptions logoutOptions, Ref<Succeeded> result)
{
    return Logout(std::move(logoutOptions), true, std::move(result));
}

Routine ExternalAccountRepository::Logout(LogoutOptions options, bool isSilent, Ref<Succeeded> result)
{
    result->value = false;
    const std::string type = options.LogoutFromAccountType.value_or("");
    // A missing type and an empty one mean the same: whoever is logged in now. A given type is
    // looked up by name alone, whether or not that provider has a session.
    const Ref<IExternalAccount> provider = type.empty() ? Current() : Find(type);
    if (!provider)
        co_return;
    // Taken before the logout, as the report is about the user who was there until then.
    const Ref<const ExternalUser> user = provider->GetUser();
    if (isSilent)
        co_yield provider->DoSilentLogout(options, result);
    else
        co_yield provider->DoLogout(options, result);
    if (result->value)
        ReportLogout(user, isSilent);
}

// A logout without a user still counts as done, but is logged as a client error with the call
// stack, under a name that tells the silent case from the ordinary one.
void ExternalAccountRepository::ReportLogout(const Ref<const ExternalUser>& user, bool isSilent) const
{
    if (!user) {
        const char* const error = isSilent ? "ExternalUserLogoutExternallyNoUser" : "ExternalUserLogoutNoUser";
        analytics->LogEvent(MakeRef<ClientErrorEvent>(error, Engine::CallStack::Capture().Text()));
    } else if (isSilent) {
        analytics->LogEvent(MakeRef<ExternalUserDeregisteredExternallyEvent>(*user));
    } else {
        analytics->LogEvent(MakeRef<ExternalUserDeregisteredEvent>(*user));
    }
}

} // namespace KorvaneModules::ExternalAccountsSynchronization
