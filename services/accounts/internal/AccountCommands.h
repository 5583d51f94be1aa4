#pragma once

#include "services/accounts/internal/AccountParts.h"
#include "services/accounts/internal/SessionHandlers.h"

// The steps of the account's flows. A command is run once, by a routine that holds it.

namespace KorvaneModules::AccountModule::Commands {

/// Logs in with the provider, unless it has a session, and then at the web service; or with neither.
struct LoginCommand {
    AccountParts parts;
    Ref<ISessionHandler> sessionHandler;

    Fibers::Routine Run(std::string accountType, Ref<IAccount::Succeeded> result) const;

private:
    Fibers::Routine LogInExternally(std::string accountType, Ref<IAccount::Succeeded> result) const;
};

/// Silent or not, as its options say. Cloud user and profile stay when the provider doesn't log out.
struct LogoutCommand {
    AccountParts parts;
    LogoutOptions options;

    Fibers::Routine Run(Ref<IAccount::Succeeded> result) const;
};

/// Logs in with the second provider, has the cloud user moved, and logs out of the one that hasn't got it then.
struct MigrateCommand {
    AccountParts parts;

    Fibers::Routine Run(std::string externalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) const;

private:
    Fibers::Routine LogOutOf(std::string accountType) const;
};

/// Deletes nobody whom it couldn't log out first.
struct DeleteUserCommand {
    AccountParts parts;
    LogoutCommand logout;

    Fibers::Routine Run(Ref<Fibers::EnumeratorResult<Models::DeleteUserResponse>> result) const;
};

class CommandFactory {
public:
    CommandFactory(AccountParts parts, Ref<ISessionHandler> sessionHandler);

    LoginCommand CreateLoginCommand() const { return {parts, sessionHandler}; }
    LogoutCommand CreateLogoutCommand(const LogoutOptions& logoutOptions) const { return {parts, logoutOptions}; }
    DeleteUserCommand CreateDeleteAccountCommand() const
    {
        return {parts, CreateLogoutCommand({.SilentLogout = true})};
    }
    MigrateCommand CreateMigrateCommand() const { return {parts}; }

private:
    const AccountParts parts;
    const Ref<ISessionHandler> sessionHandler;
};

} // namespace KorvaneModules::AccountModule::Commands
