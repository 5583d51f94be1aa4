#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>
#include <vector>

namespace KorvaneModules::ExternalAccountsSynchronization {

/// A person as a login provider knows them.
struct ExternalUser {
    std::string DisplayName;
    std::string FirstName;
    std::string LastName;
    std::string Id;
    std::string Email;
    /// Never logged or shown.
    std::string AccessToken;
    std::string AccountType;
};

struct LogoutOptions {
    /// On every device, not only on this one.
    bool LogoutEverywhere = true;
    /// None: the one that is logged in.
    std::optional<std::string> LogoutFromAccountType;

    static const LogoutOptions Default;
};
inline const LogoutOptions LogoutOptions::Default;

/// A login provider: a sign-in outside the game, through which a player owns a cloud user.
class IExternalAccount {
public:
    virtual ~IExternalAccount() = default;

    /// The session has ended outside the game. Raised just before it turns invalid.
    virtual Event<>& AccountLoggedOut() = 0;
    virtual std::string AccountType() const = 0;
    virtual bool IsAccountSupportedOnPlatform() const = 0;
    virtual bool HasValidUser() const = 0;
    /// Its own start-up is over.
    virtual bool IsInitialized() const = 0;
    virtual bool IsSessionValid() const = 0;
    /// May be none, but not after a login that has succeeded.
    virtual Ref<const ExternalUser> GetUser() const = 0;
    virtual std::vector<ExternalUser> GetFriendsUsers() const = 0;

    // Each leaves true when it has succeeded.
    virtual Fibers::Routine DoLogin(Ref<Fibers::EnumeratorResult<bool>> result) = 0;
    virtual Fibers::Routine DoLogout(LogoutOptions logoutOptions, Ref<Fibers::EnumeratorResult<bool>> result) = 0;
    /// Without asking the player anything.
    virtual Fibers::Routine DoSilentLogout(LogoutOptions logoutOptions, Ref<Fibers::EnumeratorResult<bool>> result) = 0;
};

/// Marks a provider that counts only while no other has a session. Its player switches to another instead of logging
/// out, and until then the pass keeps nothing of theirs in step.
class IDetachedAccount {
public:
    virtual ~IDetachedAccount() = default;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
