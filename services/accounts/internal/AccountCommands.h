/*
 * Declares the account commands and the factory that hands them out behind their interfaces. The
 * factory keeps the parts and passes them to each new command, while the session handler goes to
 * the login alone. The Run methods are const: progress lives in the running routine, and results
 * go into the box of the caller.
 */
#pragma once

#include "services/accounts/internal/AccountParts.h"
#include "services/accounts/internal/ICommandFactory.h"
#include "services/accounts/internal/SessionHandlers.h"

namespace KorvaneModules::AccountModule::Commands {

// Adds what a login still lacks, in the order external session, cloud user, profile. The cloud
// user decides about success; the profile doesn't.
class LoginCommand final : public ILoginCommand {
public:
    LoginCommand(AccountParts parts, Ref<ISessionHandler> sessionHandler);

    Fibers::Routine Run(std::string accountType, Ref<IAccount::Succeeded> result) const override;

private:
    Fibers::Routine LogInExternally(std::string accountType, Ref<IAccount::Succeeded> result) const;

    const AccountParts parts;
    const Ref<ISessionHandler> sessionHandler;
};

/// Silent or not, as its options say.
class LogoutCommand final : public ILogoutCommand {
public:
    LogoutCommand(AccountParts parts, const LogoutOptions& options);

    Fibers::Routine Run(Ref<IAccount::Succeeded> result) const override;

private:
    const AccountParts parts;
    // A copy, because the constructor is given a reference that may be gone by the time Run reads
    // the options.
    const LogoutOptions options;
};

// Moves the cloud user to another external account type. A failed login or registration leaves the
// previous account logged in.
class MigrateCommand final : public IMigrateCommand {
public:
    explicit MigrateCommand(AccountParts parts);

    Fibers::Routine Run(
        std::string externalAccountType, Ref<Fibers::EnumeratorResult<MigrateResult>> result) const override;

private:
    // Silent, and limited to the one account type.
    Fibers::Routine LogOutOf(std::string accountType) const;

    const AccountParts parts;
};

// Logs out first and deletes second, so a failed logout prevents the deletion.
class DeleteUserCommand final : public IDeleteUserCommand {
public:
    DeleteUserCommand(AccountParts parts, Ref<ILogoutCommand> logout);

    Fibers::Routine Run(Ref<Fibers::EnumeratorResult<Models::DeleteUserResponse>> result) const override;

private:
    const AccountParts parts;
    // Handed in ready made, so the factory decides how the logout behaves.
    const Ref<ILogoutCommand> logout;
};

class CommandFactory final : public ICommandFactory {
public:
    CommandFactory(AccountParts parts, Ref<ISessionHandler> sessionHandler);

    Ref<ILoginCommand> CreateLoginCommand() const override;
    Ref<ILogoutCommand> CreateLogoutCommand(const LogoutOptions& logoutOptions) const override;
    Ref<IDeleteUserCommand> CreateDeleteAccountCommand() const override;
    Ref<IMigrateCommand> CreateMigrateCommand() const override;

private:
    const AccountParts parts;
    const Ref<ISessionHandler> sessionHandler;
};

} // namespace KorvaneModules::AccountModule::Commands
