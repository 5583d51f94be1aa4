/*
 * Runs the account flows and answers questions about the account from its parts. Login, logout,
 * switch and deletion share one shape: show the spinner, let a command from the factory do the
 * work, then log the outcome and raise an event on success. The commands fill the result box of
 * the caller, and the flow reads it once the command has ended. The profile methods hand on the
 * routines of the profile access.
 */
#include "services/accounts/internal/Account.h"

#include "assets/localization/L.h"
#include "services/accounts/internal/LogCategories.h"

#include <algorithm>

namespace KorvaneModules::AccountModule {

using Fibers::EnumeratorResult;
using Fibers::Routine;
using KorvaneLogging::Log;
using ProfileSynchronization::ProfileBox;

namespace {

constexpr size_t LongestFirstName = 20; // characters

/// Logs how the flow went, and tells whoever listens when it went well.
void Conclude(const std::string& flow, bool hasSucceeded, Event<>& success)
{
    // Leaves the function as well, so a failed flow raises no event.
    if (!hasSucceeded)
        return Log::Warning(LogCategory(), [&] { return flow + " failed"; });
    Log::Info(LogCategory(), [&] { return flow + " success"; });
    success.Raise();
}

} // namespace

Account::Account(AccountParts parts, Ref<Commands::ICommandFactory> commandFactory,
    Ref<SharedViewControllers::ISpinnerViewController> spinner)
    : parts(std::move(parts))
    , commandFactory(std::move(commandFactory))
    , spinner(std::move(spinner))
{
}

Routine Account::DoLogin(std::string externalAccountType, Ref<Succeeded> enumeratorResult)
{
    // Refused before the spinner appears. The box is set by hand because the command that would
    // fill it never runs.
    if (IsUserLoggedIn()) {
        enumeratorResult->value = false;
        Log::Error(LogCategory(), [] { return "Trying to log in when user already is logged in!"; });
        co_return;
    }
    co_yield ShowSpinner(L::Get("Logging in"));
    const Ref<Commands::ILoginCommand> command = commandFactory->CreateLoginCommand();
    co_yield command->Run(externalAccountType, enumeratorResult);
    // The spinner is still open while the listeners of the event run, because it closes when the
    // whole flow ends.
    Conclude("Login", enumeratorResult->value, loggedIn);
}

Routine Account::DoLogout(Ref<Succeeded> enumeratorResult, LogoutOptions logoutOptions)
{
    // Detached mode also requires a logged-in user. A detached account without a valid session or
    // cloud user therefore passes this check and can be logged out without force.
    if (IsInDetachedMode() && !logoutOptions.ForceLogoutFromDetachedAccount) {
        enumeratorResult->value = false;
        Log::Error(LogCategory(), [] { return "Logout from Detached mode is not allowed! Use Switch instead."; });
        co_return;
    }
    co_yield ShowSpinner(L::Get("Logging out"));
    const Ref<Commands::ILogoutCommand> command = commandFactory->CreateLogoutCommand(logoutOptions);
    co_yield command->Run(enumeratorResult);
    Conclude("Logout", enumeratorResult->value, loggedOut);
}

Routine Account::DoMigrateAccount(std::string toExternalAccountType, Ref<EnumeratorResult<MigrateResult>> result)
{
    co_yield ShowSpinner(L::Get("Switching"));
    const Ref<Commands::IMigrateCommand> command = commandFactory->CreateMigrateCommand();
    co_yield command->Run(toExternalAccountType, result);
    // A switch ends with an account logged in, so it raises loggedIn and not loggedOut. Any state
    // but Success is logged as a failure, also when the account asked for was in use already.
    Conclude("Switch", result->value.State == MigrateResult::StateEnum::Success, loggedIn);
}

Routine Account::DeleteUser(Ref<EnumeratorResult<Models::DeleteUserResponse>> enumeratorResult)
{
    co_yield ShowSpinner(L::Get("Deleting Account"));
    const Ref<Commands::IDeleteUserCommand> command = commandFactory->CreateDeleteAccountCommand();
    co_yield command->Run(enumeratorResult);
    // The two stages have separate outcomes. If the logout works and the deletion doesn't,
    // loggedOut is raised, userDeleted is not, and the flow is logged as failed.
    if (enumeratorResult->value.logoutSucceeded)
        loggedOut.Raise();
    Conclude("Delete account", enumeratorResult->value.deleteUserSucceeded, userDeleted);
}

// Resets the device and the profile cache before the first yield, and then clears the user. It
// uses no command and raises none of the events of this class.
Routine Account::Clear()
{
    parts.deviceState->ResetDevice();
    parts.profileAccess->ClearCache();
    co_yield parts.userState->ClearUser({.LogoutEverywhere = true});
}

Fibers::Fiber::OnExit Account::ShowSpinner(const std::string& message) const
{
    spinner->ShowView(message);
    // The callback holds its own reference to the spinner instead of `this`, so closing the view
    // doesn't depend on the account object.
    return Fibers::Fiber::OnExit([shown = spinner] { shown->CloseView(); });
}

Routine Account::SynchronizeProfile(Ref<ProfileBox> result)
{
    // No coroutine of its own: the caller gets the routine of the profile access and runs that
    // directly.
    return parts.profileAccess->Synchronize(std::move(result));
}

Routine Account::EnsureProfileExists(Ref<ProfileBox> result)
{
    return parts.profileAccess->EnsureProfileExists(std::move(result));
}

Routine Account::SetProfileInformation(std::optional<std::string> profileName,
    std::optional<ProfileSynchronization::Avatar> avatar, Ref<ProfileSynchronization::ProfileRequestBox> result)
{
    return parts.profileAccess->SetProfileInformation(std::move(profileName), std::move(avatar), std::move(result));
}

Ref<const DeviceSynchronization::CloudDevice> Account::GetCloudDevice() const
{
    return parts.deviceCache->GetDevice();
}

Ref<const ExternalAccountsSynchronization::ExternalUser> Account::GetExternalUser() const
{
    return parts.externalAccounts->GetUser();
}

bool Account::IsLoggedInToPlatform(const std::string& platform) const
{
    // With nobody logged in there is no account type, and an empty optional equals no string, so
    // the answer is false for every platform.
    return parts.externalAccounts->GetLoggedInAccountType() == platform;
}

bool Account::IsPlatformSupported(const std::string& platform) const
{
    // Both conditions must hold for the same provider: a registered type that isn't supported here
    // gives false.
    return std::ranges::any_of(parts.externalAccounts->GetRegisteredAccountTypes(), [&](const auto& provider) {
        return provider->AccountType() == platform && provider->IsAccountSupportedOnPlatform();
    });
}

bool Account::IsAccountTypeEnabled(const std::string& accountType) const
{
    return parts.externalAccounts->IsAccountTypeEnabled(accountType);
}

std::optional<std::string> Account::GetFirstName() const
{
    // The user is read only after it is known to be valid. Without one the answer is no value,
    // which differs from an empty name.
    return HasValidCloudUser() ? std::optional(GetCloudUser()->GetFirstName(LongestFirstName)) : std::nullopt;
}

std::optional<std::string> Account::GetDisplayName() const
{
    return HasValidCloudUser() ? GetCloudUser()->DisplayName : std::nullopt;
}

} // namespace KorvaneModules::AccountModule
