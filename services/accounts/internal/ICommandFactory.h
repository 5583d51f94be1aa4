#pragma once

#include "services/accounts/IAccount.h"

// The steps of the account's flows. A command is run once, by a routine that holds it.

namespace KorvaneModules::AccountModule::Commands {

/// Logs in with the provider, unless that has a session already, and then at the web service. When the second fails,
/// the player is logged out of the first again.
class ILoginCommand {
public:
    virtual ~ILoginCommand() = default;

    virtual Fibers::Routine Run(std::string accountType, Ref<IAccount::Succeeded> result) const = 0;
};

/// Logs out with the provider, and then forgets cloud user and profile. When the provider refuses, both stay.
class ILogoutCommand {
public:
    virtual ~ILogoutCommand() = default;

    virtual Fibers::Routine Run(Ref<IAccount::Succeeded> result) const = 0;
};

/// Logs in with another provider and has the web service move the cloud user to it. Whichever provider has no cloud
/// user in the end is logged out.
class IMigrateCommand {
public:
    virtual ~IMigrateCommand() = default;

    virtual Fibers::Routine Run(
        std::string externalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) const = 0;
};

/// Logs the user out first, and deletes nobody when that fails.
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
