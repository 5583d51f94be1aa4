/*
 * Puts one interface in front of the device, user, external account and profile parts. Queries go
 * to the part that knows the answer, while login, logout, switch and deletion go through commands
 * made by the factory. The events have two sources: those about the user and the profile belong to
 * the parts, and those about login, logout and deletion are raised here. Being logged in takes
 * both an external session and a cloud user, and the check for detached mode builds on that.
 */
#pragma once

#include "fibers/Fiber.h"
#include "presentation/dialogs/ISpinnerViewController.h"
#include "services/accounts/internal/AccountParts.h"
#include "services/accounts/internal/ICommandFactory.h"

namespace KorvaneModules::AccountModule {

/// Keeps nothing: every answer is read from its parts when it is asked for. Lives for the whole run.
class Account final : public IAccount {
public:
    Account(AccountParts parts, Ref<Commands::ICommandFactory> commandFactory,
        Ref<SharedViewControllers::ISpinnerViewController> spinner);

    // This is the event of the part itself, so a subscription made here is a subscription to the
    // part.
    UserSynchronization::IUserEvents::UserEvent& UserChanged() override { return parts.userEvents->UserChanged(); }
    UserSynchronization::IUserEvents::UserEvent& UserUpdated() override { return parts.userEvents->UserUpdated(); }
    Event<>& LoggedIn() override { return loggedIn; }
    // Raised by DoLogout and DeleteUser. NativeLogoutMonitor clears the user without either of
    // them, so a logout that it handles doesn't show up here.
    Event<>& LoggedOut() override { return loggedOut; }
    Event<>& ProfileSynced() override { return parts.profileAccess->ProfileSynchronized(); }
    // Comes after LoggedOut in the same flow, because a user is deleted only once the logout has
    // worked.
    Event<>& UserDeleted() { return userDeleted; }

    bool HasValidCloudDevice() const override { return parts.deviceCache->HasValidDevice(); }
    Ref<const DeviceSynchronization::CloudDevice> GetCloudDevice() const override;
    bool HasValidCloudUser() const override { return parts.userCache->HasValidUser(); }
    Ref<const UserSynchronization::CloudUser> GetCloudUser() const override { return parts.userCache->GetUser(); }
    bool HasValidExternalUser() const override { return parts.externalAccounts->HasValidUser(); }
    // False for a detached account whose session or cloud user is missing.
    // PartialDetachedAccountLoginMonitor looks for that state after boot.
    bool IsInDetachedMode() const override { return IsUserLoggedIn() && parts.externalAccounts->IsAccountDetached(); }
    Ref<const ExternalAccountsSynchronization::ExternalUser> GetExternalUser() const override;

    Fibers::Routine SynchronizeProfile(Ref<ProfileSynchronization::ProfileBox> result) override;
    Fibers::Routine EnsureProfileExists(Ref<ProfileSynchronization::ProfileBox> result) override;
    bool HasValidProfile() const override { return parts.profileAccess->HasValidLocalProfile(); }
    Ref<ProfileSynchronization::IProfile> GetProfile() const override { return parts.profileAccess->GetLocalProfile(); }
    Fibers::Routine SetProfileInformation(std::optional<std::string> profileName,
        std::optional<ProfileSynchronization::Avatar> avatar,
        Ref<ProfileSynchronization::ProfileRequestBox> result) override;

    // Both halves count: an external session whose cloud user was never created is not a login,
    // and neither is a cached cloud user whose session has ended.
    bool IsUserLoggedIn() const override { return parts.externalAccounts->IsSessionValid() && HasValidCloudUser(); }
    bool IsLoggedInToPlatform(const std::string& platform) const override;
    bool IsPlatformSupported(const std::string& platform) const override;

    Fibers::Routine Clear() override;
    Fibers::Routine DoLogin(std::string externalAccountType, Ref<Succeeded> enumeratorResult) override;
    Fibers::Routine DoLogout(Ref<Succeeded> enumeratorResult, LogoutOptions logoutOptions = {}) override;
    Fibers::Routine DoMigrateAccount(
        std::string toExternalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) override;
    Fibers::Routine DeleteUser(Ref<Fibers::EnumeratorResult<Models::DeleteUserResponse>> enumeratorResult) override;
    bool HasBeenDeleted(const std::string& userId) const override { return parts.userDeletion->HasBeenDeleted(userId); }

    bool IsAccountTypeEnabled(const std::string& accountType) const override;
    std::optional<std::string> GetFirstName() const override;
    std::optional<std::string> GetDisplayName() const override;

private:
    /// Yielded by a flow, it closes the spinner however that ends.
    [[nodiscard]] Fibers::Fiber::OnExit ShowSpinner(const std::string& message) const;

    // Fixed at construction, which is what lets the getters above pass on events and answers of a
    // part directly.
    const AccountParts parts;
    const Ref<Commands::ICommandFactory> commandFactory;
    const Ref<SharedViewControllers::ISpinnerViewController> spinner;
    // Raised after a successful login and also after a successful switch of account.
    Event<> loggedIn;
    Event<> loggedOut;
    Event<> userDeleted;
};

} // namespace KorvaneModules::AccountModule
