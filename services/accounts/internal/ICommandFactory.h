#pragma once

#include "services/accounts/IAccount.h"

// The steps of the account's flows. A command is run once, by a routine that holds it.

namespace KorvaneModules::AccountModule::Commands {

/// Logs in with the provider, unless it has a session, and then at the web service; or with neither.
class ILoginCommand {
public:
    virtual ~ILoginCommand() = default;

    virtual Fibers::Routine Run(std::string accountType, Ref<IAccount::Succeeded> result) const = 0;
};

/// Cloud user and profile stay when the provider doesn't log out.
class ILogoutCommand {
public:
    virtual ~ILogoutCommand() = default;

    virtual Fibers::Routine Run(Ref<IAccount::Succeeded> result) const = 0;
};

/// Logs in with the second provider, has the cloud user moved, and logs out of the one that hasn't got it then.
class IMigrateCommand {
public:
    virtual ~IMigrateCommand() = default;

    virtual Fibers::Routine Run(
        std::string externalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) const = 0;
};

/// Deletes nobody whom it couldn't log out first.
class IDeleteUserCommand {
public:
    virtual ~IDeleteUserCommand() = default;

    virtual Fibers::Routine Run(Ref<Fibers::EnumeratorResult<Models::DeleteUserResponse>> result) const = 0;
};

class ICommandFactory {
public:
    virtual ~ICommandFactory() = default;

    virtual Ref<ILoginCommand> CreateLoginCommand() const = 0;
    virtual Ref<ILogoutCommand> CreateLogoutCommand(const LogoutOptions& logoutOptions) const = 0;
    virtual Ref<IDeleteUserCommand> CreateDeleteAccountCommand() const = 0;
    virtual Ref<IMigrateCommand> CreateMigrateCommand() const = 0;
};

} // namespace KorvaneModules::AccountModule::Commands
