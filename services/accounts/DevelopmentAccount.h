#pragma once

#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/accounts/IExternalAccount.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

/// Stands in for a login provider in development builds: anybody may sign in by a name, and stays signed in from one
/// run to the next. Tests derive from it for a provider that is detached.
class DevelopmentAccount : public IExternalAccount {
public:
    static constexpr const char* UsualType = "development";

    explicit DevelopmentAccount(std::string accountType = UsualType);

    /// Whom the next login signs in. Without a name it fails, as if the player had turned back.
    std::string nameToSignIn;

    // For tests.
    /// Logins and logouts fail.
    bool fails = false;
    /// Logins and logouts don't end, and it isn't initialised.
    bool waits = false;
    /// As if the person had logged out at the provider's.
    void EndSessionFromOutside();

    Event<>& AccountLoggedOut() override { return accountLoggedOut; }
    std::string AccountType() const override { return accountType; }
    bool IsAccountSupportedOnPlatform() const override { return true; }
    bool HasValidUser() const override { return IsSessionValid(); }
    bool IsInitialized() const override { return !waits; }
    bool IsSessionValid() const override { return !signedInName.empty(); }
    Ref<const ExternalUser> GetUser() const override;
    std::vector<ExternalUser> GetFriendsUsers() const override { return {}; }
    Fibers::Routine DoLogin(Ref<Fibers::EnumeratorResult<bool>> result) override;
    Fibers::Routine DoLogout(LogoutOptions logoutOptions, Ref<Fibers::EnumeratorResult<bool>> result) override;
    Fibers::Routine DoSilentLogout(LogoutOptions logoutOptions, Ref<Fibers::EnumeratorResult<bool>> result) override;

private:
    void Remember(std::string name);

    const std::string accountType;
    KorvanePrefs::PlayerPrefsSignedString storedName;
    std::string signedInName; // empty: nobody
    Event<> accountLoggedOut;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
