#pragma once

#include "services/accounts/IExternalAccount.h"
#include "services/accounts/IProfileAccess.h"
#include "services/sync/IDeviceRegistrator.h"
#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::AccountModule {

struct LogoutOptions {
    /// Without asking the player anything.
    bool SilentLogout = false;
    /// On every device, not only on this one.
    bool LogoutEverywhere = true;
    bool ForceLogoutFromDetachedAccount = false;

    static const LogoutOptions Default;
};
inline const LogoutOptions LogoutOptions::Default;

struct MigrateResult {
    enum class StateEnum : int32_t {
        Success = 0,
        NotLoggedInExternally = 1,
        /// Also when the account to switch to has a cloud user of its own.
        AlreadyLoggedInToThisAccountType = 2,
        ExternalLoginFailed = 3,
        GwsLoginFailed = 4,
    };

    StateEnum State = StateEnum::Success;
};

namespace Models {

struct DeleteUserResponse {
    bool logoutSucceeded = false;
    bool deleteUserSucceeded = false;
    std::string error;
};

} // namespace Models

/// The player's account as the rest of the game sees it: device, cloud user, the external login that owns that, and
/// profile. See docs/accounts.md. Its routines report failures as results, and don't wait for one another.
class IAccount {
public:
    using Succeeded = Fibers::EnumeratorResult<bool>;

    virtual ~IAccount() = default;

    /// After a logout of any kind it is raised with none.
    virtual UserSynchronization::IUserEvents::UserEvent& UserChanged() = 0;
    virtual UserSynchronization::IUserEvents::UserEvent& UserUpdated() = 0;
    /// Also after a switch to another type of account.
    virtual Event<>& LoggedIn() = 0;
    /// Not when the provider has ended the session by itself.
    virtual Event<>& LoggedOut() = 0;
    virtual Event<>& ProfileSynced() = 0;

    virtual bool HasValidCloudDevice() const = 0;
    virtual Ref<const DeviceSynchronization::CloudDevice> GetCloudDevice() const = 0;
    virtual bool HasValidCloudUser() const = 0;
    virtual Ref<const UserSynchronization::CloudUser> GetCloudUser() const = 0;
    virtual bool HasValidExternalUser() const = 0;
    virtual bool IsInDetachedMode() const = 0;
    virtual Ref<const ExternalAccountsSynchronization::ExternalUser> GetExternalUser() const = 0;

    // These do what `IProfileAccess` says of them.
    virtual Fibers::Routine SynchronizeProfile(Ref<ProfileSynchronization::ProfileBox> result) = 0;
    virtual Fibers::Routine EnsureProfileExists(Ref<ProfileSynchronization::ProfileBox> result) = 0;
    virtual bool HasValidProfile() const = 0;
    virtual Ref<ProfileSynchronization::IProfile> GetProfile() const = 0;
    virtual Fibers::Routine SetProfileInformation(std::optional<std::string> profileName,
        std::optional<ProfileSynchronization::Avatar> avatar,
        Ref<ProfileSynchronization::ProfileRequestBox> result) = 0;

    /// With a provider, and at the web service too.
    virtual bool IsUserLoggedIn() const = 0;
    virtual bool IsLoggedInToPlatform(const std::string& platform) const = 0;
    virtual bool IsPlatformSupported(const std::string& platform) const = 0;

    /// Forgets device, profile and cloud user. The provider's session stays.
    virtual Fibers::Routine Clear() = 0;
    // Each of these shows the spinner.
    /// Refused while somebody is logged in.
    virtual Fibers::Routine DoLogin(std::string externalAccountType, Ref<Succeeded> enumeratorResult) = 0;
    /// Refused in detached mode, unless it is forced.
    virtual Fibers::Routine DoLogout(Ref<Succeeded> enumeratorResult, LogoutOptions logoutOptions = {}) = 0;
    /// Moves the cloud user to an account of another type.
    virtual Fibers::Routine DoMigrateAccount(
        std::string toExternalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) = 0;
    /// Logs out, then has the web service delete the user.
    virtual Fibers::Routine DeleteUser(Ref<Fibers::EnumeratorResult<Models::DeleteUserResponse>> enumeratorResult) = 0;
    /// True for the last user whose deletion this device has asked for, unless that was refused.
    virtual bool HasBeenDeleted(const std::string& userId) const = 0;

    virtual bool IsAccountTypeEnabled(const std::string& accountType) const = 0;
    // None without a cloud user.
    virtual std::optional<std::string> GetFirstName() const = 0;
    virtual std::optional<std::string> GetDisplayName() const = 0;
};

} // namespace KorvaneModules::AccountModule
