/*
 * Declares the one object behind two interfaces: providers are added through the registry, and the
 * rest of the game asks about the account through the repository. Most questions lead to Current
 * or Find, so the list of providers is the state that matters. Providers have to be registered
 * before a login or logout can reach them.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/external/IExternalAnalytics.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/accounts/ExternalAccountsSynchronizationConfiguration.h"
#include "services/accounts/IExternalAccountRepository.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

/// Holds the providers and nothing else: who is logged in, they know.
class ExternalAccountRepository final : public IExternalAccountRepository, public IExternalAccountRegistry {
public:
    using AccountTypes = PuzzleGames::Configuration::IConfigGetter<ExternalAccountsSynchronizationConfiguration>;

    ExternalAccountRepository(Ref<Analytics::Interfaces::IAnalytics> analytics,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics, Ref<AccountTypes> accountTypes);

    void RegisterExternalAccount(Ref<IExternalAccount> externalAccount) override;

    Event<const std::string&>& AccountLoggedOut() override { return accountLoggedOut; }
    bool HasValidUser() const override;
    bool IsAccountDetached() const override;
    Ref<const ExternalUser> GetUser() const override;
    std::vector<ExternalUser> GetFriendsUsers() const override;
    // Stricter than a provider's own session check: the provider must also be supported on this
    // platform.
    bool IsSessionValid() const override { return Current() != nullptr; }
    Fibers::Routine PerformLogin(std::string externalAccountType, Ref<Succeeded> result) override;
    Fibers::Routine PerformLogout(LogoutOptions logoutOptions, Ref<Succeeded> result) override;
    Fibers::Routine PerformSilentLogout(LogoutOptions logoutOptions, Ref<Succeeded> result) override;
    std::optional<std::string> GetLoggedInAccountType() const override;
    bool IsAccountTypeEnabled(const std::string& accountType) const override;
    // Hands out a copy of the list, so changing it registers nothing; the providers in it are
    // shared.
    std::vector<Ref<IExternalAccount>> GetRegisteredAccountTypes() const override { return providers; }
    bool AreAllInitialized() const override;
    // True for a registered type, nothing more. Platform support and live-ops configuration are
    // separate checks, which ObjectionToLogin makes before a login.
    bool IsAccountTypeSupported(const std::string& accountType) const override { return Find(accountType) != nullptr; }

private:
    // Null when nobody is logged in, so callers have to check.
    Ref<IExternalAccount> Current() const;
    Ref<IExternalAccount> Find(const std::string& accountType) const;
    /// None when it may go ahead.
    std::optional<std::string> ObjectionToLogin(const std::string& accountType) const;
    Fibers::Routine Logout(LogoutOptions options, bool isSilent, Ref<Succeeded> result);
    void ReportLogout(const Ref<const ExternalUser>& user, bool isSilent) const;

    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
    const Ref<AccountTypes> accountTypes;
    // Kept in order of registration, which decides between several valid sessions, and without two
    // of the same type.
    std::vector<Ref<IExternalAccount>> providers;
    Event<const std::string&> accountLoggedOut;
    // Declared after accountLoggedOut and so destroyed before it: the handlers raise that event.
    std::vector<Subscription> providersLoggedOut;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
