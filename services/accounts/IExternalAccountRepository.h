#pragma once

#include "services/accounts/IExternalAccount.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

class IExternalAccountRegistry {
public:
    virtual ~IExternalAccountRegistry() = default;
    /// For good. Throws when its type has a provider already.
    virtual void RegisterExternalAccount(Ref<IExternalAccount> externalAccount) = 0;
};

/// All login providers. Questions about the user go to the current one: the first that has a session and works on this
/// platform, a detached one only when there is no other. Without one the answers are false, none and empty.
class IExternalAccountRepository {
public:
    using Succeeded = Fibers::EnumeratorResult<bool>;

    virtual ~IExternalAccountRepository() = default;

    /// With the type of the provider whose session has ended outside the game.
    virtual Event<const std::string&>& AccountLoggedOut() = 0;
    virtual bool HasValidUser() const = 0;
    virtual bool IsAccountDetached() const = 0;
    virtual Ref<const ExternalUser> GetUser() const = 0;
    virtual std::vector<ExternalUser> GetFriendsUsers() const = 0;
    virtual bool IsSessionValid() const = 0;

    /// Fails for a type that isn't registered, supported on the platform and enabled.
    virtual Fibers::Routine PerformLogin(std::string externalAccountType, Ref<Succeeded> result) = 0;
    virtual Fibers::Routine PerformLogout(LogoutOptions logoutOptions, Ref<Succeeded> result) = 0;
    virtual Fibers::Routine PerformSilentLogout(LogoutOptions logoutOptions, Ref<Succeeded> result) = 0;

    virtual std::optional<std::string> GetLoggedInAccountType() const = 0;
    /// By the configuration of this moment.
    virtual bool IsAccountTypeEnabled(const std::string& accountType) const = 0;
    virtual std::vector<Ref<IExternalAccount>> GetRegisteredAccountTypes() const = 0;
    virtual bool AreAllInitialized() const = 0;
    /// It has a provider, whether that works on this platform or not.
    virtual bool IsAccountTypeSupported(const std::string& accountType) const = 0;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
