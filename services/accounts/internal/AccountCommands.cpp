/*
 * Carries out login, logout, migration and deletion as fiber routines, each a fixed order of steps
 * over the shared parts. A step is yielded until it has ended, and its result box decides whether
 * the flow goes on. Login and migration first update the device, then log in externally, then
 * create or update the cloud user. If that last step fails, the external login is taken back.
 * Deletion runs a complete logout command first and removes the cloud user afterwards.
 */
#include "services/accounts/internal/AccountCommands.h"

#include "fibers/Fiber.h"
#include "services/accounts/AccountAnalyticsEvents.h"
#include "services/accounts/internal/LogCategories.h"

namespace KorvaneModules::AccountModule::Commands {

using Fibers::EnumeratorResult;
using Fibers::Routine;
using KorvaneLogging::Log;
using UserSynchronization::ResultState;
using UserSynchronization::SynchronizeResult;
using Succeeded = IAccount::Succeeded;

CommandFactory::CommandFactory(AccountParts parts, Ref<ISessionHandler> sessionHandler)
    : parts(std::move(parts))
    , sessionHandler(std::move(sessionHandler))
{
}

Ref<ILoginCommand> CommandFactory::CreateLoginCommand() const
{
    return MakeRef<LoginCommand>(parts, sessionHandler);
}

Ref<ILogoutCommand> CommandFactory::CreateLogoutCommand(const LogoutOptions& logoutOptions) const
{
    return MakeRef<LogoutCommand>(parts, logoutOptions);
}

Ref<IDeleteUserCommand> CommandFactory::CreateDeleteAccountCommand() const
{
    // This is the bare command and not Account::DoLogout, so the refusal in detached mode doesn't
    // apply and no event is raised here. Account::DeleteUser raises loggedOut itself from the
    // response.
    return MakeRef<DeleteUserCommand>(parts, CreateLogoutCommand({.SilentLogout = true}));
}

Ref<IMigrateCommand> CommandFactory::CreateMigrateCommand() const
{
    return MakeRef<MigrateCommand>(parts);
}

LoginCommand::LoginCommand(AccountParts parts, Ref<ISessionHandler> sessionHandler)
    : parts(std::move(parts))
    , sessionHandler(std::move(sessionHandler))
{
}

Routine LoginCommand::Run(std::string accountType, Ref<Succeeded> result) const
{
    // Set first, so that each early exit below reports a failure without touching the box again.
    result->value = false;
    co_yield parts.deviceRegistrator->CreateOrUpdateDevice();
    // A session that is still valid is kept. If only the cloud user is missing, the login is
    // completed without a second external login.
    if (!parts.externalAccounts->IsSessionValid()) {
        const auto isLoggedInExternally = MakeRef<Succeeded>();
        co_yield LogInExternally(accountType, isLoggedInExternally);
        if (!isLoggedInExternally->value) {
            Log::Warning(LogCategory(), [&] { return "Login " + accountType + " failed"; });
            co_return;
        }
    }

    const auto registration = MakeRef<EnumeratorResult<SynchronizeResult>>();
    co_yield parts.userRegistrator->CreateOrUpdateUser({.DoMigrate = false}, registration);
    if (registration->value.ResultState != ResultState::Success) {
        Log::Warning(LogCategory(), [] { return "Failed creating cloud user"; });
        // Without a cloud user the external session is given up too, even one that was valid
        // before this run. The result stays false whatever comes of this logout.
        co_yield parts.externalAccounts->PerformLogout({.LogoutEverywhere = false}, MakeRef<Succeeded>());
        co_return;
    }
    // Must come before the synchronisation, which could otherwise use a cloud profile cached
    // before this login instead of asking the web service.
    parts.profileAccess->ClearCachedCloudProfile();
    // The box is dropped on purpose of the flow: a login counts as successful even if the profile
    // could not be synchronised.
    co_yield parts.profileAccess->Synchronize(MakeRef<ProfileSynchronization::ProfileBox>());
    result->value = true;
}

// A routine of its own, so that resumes are ignored during the external login and no longer during
// the cloud steps that follow in Run.
Routine LoginCommand::LogInExternally(std::string accountType, Ref<Succeeded> result) const
{
    sessionHandler->PushIgnoreAppResume();
    // Yielded before the login starts, so that the push above is matched by a pop however the
    // routine ends.
    co_yield Fibers::Fiber::OnExit([handler = sessionHandler] { handler->PopIgnoreAppResume(); });
    co_yield parts.externalAccounts->PerformLogin(accountType, result);
}

LogoutCommand::LogoutCommand(AccountParts parts, const LogoutOptions& options)
    : parts(std::move(parts))
    , options(options)
{
}

Routine LogoutCommand::Run(Ref<Succeeded> result) const
{
    if (options.SilentLogout)
        co_yield parts.externalAccounts->PerformSilentLogout({options.LogoutEverywhere}, result);
    else
        co_yield parts.externalAccounts->PerformLogout({options.LogoutEverywhere}, result);
    // If the external logout fails, the cloud user and the profile stay, and the device still
    // matches the session that is left.
    if (!result->value)
        co_return;
    co_yield parts.userState->ClearUser({options.LogoutEverywhere});
    parts.profileAccess->ClearCache();
}

MigrateCommand::MigrateCommand(AccountParts parts)
    : parts(std::move(parts))
{
}

Routine MigrateCommand::Run(std::string externalAccountType, Ref<EnumeratorResult<MigrateResult>> result) const
{
    using enum MigrateResult::StateEnum;
    // The Success branch below sets no state, so it reports the one given here.
    result->value = {};
    // Read before the new login, because the old account has to be named when it is logged out at
    // the end.
    const std::optional<std::string> previousType = parts.externalAccounts->GetLoggedInAccountType();
    // Both refusals come before anything is changed. In use "A" and asked for "A" gives
    // AlreadyLoggedInToThisAccountType; no account type at all gives NotLoggedInExternally.
    if (!previousType || previousType == externalAccountType) {
        result->value.State = previousType ? AlreadyLoggedInToThisAccountType : NotLoggedInExternally;
        co_return;
    }

    co_yield parts.deviceRegistrator->CreateOrUpdateDevice();
    const auto isLoggedInExternally = MakeRef<Succeeded>();
    // The new account is logged in while the old one is still there. The old one goes only after
    // the cloud has accepted the move, so a failure leaves something to fall back on.
    co_yield parts.externalAccounts->PerformLogin(externalAccountType, isLoggedInExternally);
    if (!isLoggedInExternally->value) {
        result->value.State = ExternalLoginFailed;
        co_return;
    }

    const auto registration = MakeRef<EnumeratorResult<SynchronizeResult>>();
    co_yield parts.userRegistrator->CreateOrUpdateUser({.DoMigrate = true}, registration);
    switch (registration->value.ResultState) {
    case ResultState::Success:
        // Only drops the cached copy; the next synchronisation fetches the profile.
        parts.profileAccess->ClearCachedCloudProfile();
        co_yield LogOutOf(*previousType);
        break;
    case ResultState::Failed:
        // Takes back the new login and leaves the previous account in use.
        co_yield LogOutOf(externalAccountType);
        result->value.State = GwsLoginFailed;
        break;
    case ResultState::MigrationBlocked:
        co_yield LogOutOf(externalAccountType);
        result->value.State = AlreadyLoggedInToThisAccountType;
        break;
    case ResultState::AlreadyUpToDate:
        break;
    }
}

Routine MigrateCommand::LogOutOf(std::string accountType) const
{
    // The account type is named because two accounts can be logged in at this point, and just one
    // of them should go. The outcome is dropped.
    return parts.externalAccounts->PerformSilentLogout(
        {.LogoutEverywhere = false, .LogoutFromAccountType = std::move(accountType)}, MakeRef<Succeeded>());
}

DeleteUserCommand::DeleteUserCommand(AccountParts parts, Ref<ILogoutCommand> logout)
    : parts(std::move(parts))
    , logout(std::move(logout))
{
}

Routine DeleteUserCommand::Run(Ref<EnumeratorResult<Models::DeleteUserResponse>> result) const
{
    // Refers into the box of the caller, so what is written here is visible there. The routine's
    // own reference to the box keeps it alive across the yields.
    Models::DeleteUserResponse& response = result->value;
    response = {};
    const Ref<const UserSynchronization::CloudUser> user = parts.userCache->GetUser(); // The logout forgets it.
    // Without a user both stages are skipped: the response keeps its reset values and no analytics
    // event is sent.
    if (!user)
        co_return;

    const auto isLoggedOut = MakeRef<Succeeded>();
    co_yield logout->Run(isLoggedOut);
    response.logoutSucceeded = isLoggedOut->value;
    // The user is deleted only after a successful logout. If the deletion then fails,
    // logoutSucceeded stays true and the error is that of the deletion.
    if (response.logoutSucceeded) {
        const auto deletion = MakeRef<EnumeratorResult<UserSynchronization::DeleteUserResult>>();
        co_yield parts.userDeletion->DeleteUser(user, deletion);
        response.deleteUserSucceeded = deletion->value.succeed;
        response.error = deletion->value.error;
    } else {
        response.error = "Logout failed";
    }

    if (response.deleteUserSucceeded)
        parts.analytics->LogEvent(MakeRef<DeleteAccountSucceedAnalyticEvent>(user->AccountType));
    else
        parts.analytics->LogEvent(MakeRef<DeleteAccountFailedAnalyticEvent>(response.error, user->AccountType));
}

} // namespace KorvaneModules::AccountModule::Commands
