#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::UserSynchronization {

/// The web service's record of a player who has logged in. It follows them from device to device.
struct CloudUser {
    std::optional<std::string> CloudId;
    std::optional<std::string> ExternalId;
    std::optional<std::string> AccountType;
    std::optional<std::string> DisplayName;
    /// Signs the user's requests. Never logged or shown.
    std::optional<std::string> AuthSecret;
    bool PushEnabled = false;

    /// The display name up to its first space.
    std::string GetFirstName(size_t maxLength) const;

    static void Describe(TypeDescription<CloudUser>& type);
};

enum class ResultState : int32_t { MigrationBlocked = 0, Failed = 1, Success = 2, AlreadyUpToDate = 3 };

struct SynchronizeResult {
    UserSynchronization::ResultState ResultState = UserSynchronization::ResultState::Failed;
};

struct CreateOrUpdateUserOptions {
    /// The cloud user moves to the external account that is logged in now.
    bool DoMigrate = false;
};

class IUserRegistrator {
public:
    virtual ~IUserRegistrator() = default;
    /// Tells the web service who is logged in. Only `Success` changes what is cached.
    virtual Fibers::Routine CreateOrUpdateUser(
        CreateOrUpdateUserOptions options, Ref<Fibers::EnumeratorResult<SynchronizeResult>> result) = 0;
};

class IUserEvents {
public:
    using UserEvent = Event<const Ref<const CloudUser>&>;

    virtual ~IUserEvents() = default;
    /// Another user is cached, or none.
    virtual UserEvent& UserChanged() = 0;
    /// The web service has sent the cached user once more, perhaps with changes.
    virtual UserEvent& UserUpdated() = 0;
    /// The web service has refused the access token. Raised with the cached user, which is none at a first login.
    virtual UserEvent& UserExpired() = 0;
};

class IUserCache {
public:
    virtual ~IUserCache() = default;
    virtual bool HasValidUser() const = 0;
    virtual Ref<const CloudUser> GetUser() const = 0;
};

struct LogoutOptions {
    bool LogoutEverywhere = true;

    static const LogoutOptions Default;
};
inline const LogoutOptions LogoutOptions::Default;

class IUserState {
public:
    virtual ~IUserState() = default;
    /// Tells the web service, and forgets the user whatever that answers. Ends at once while another is under way.
    virtual Fibers::Routine ClearUser(LogoutOptions logoutOptions) = 0;
};

struct DeleteUserResult {
    bool succeed = false;
    std::string error;
};

class IUserDeletion {
public:
    virtual ~IUserDeletion() = default;
    /// At the web service only: what is cached stays.
    virtual Fibers::Routine DeleteUser(
        Ref<const CloudUser> user, Ref<Fibers::EnumeratorResult<DeleteUserResult>> result) = 0;
    /// True for the last user that this device had deleted, also when the answer to that got lost.
    virtual bool HasBeenDeleted(const std::string& userId) const = 0;
};

} // namespace KorvaneModules::UserSynchronization
