#include "services/accounts/DevelopmentAccount.h"

#include "engine/text/Hashes.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

using Fibers::EnumeratorResult;
using Fibers::Routine;

DevelopmentAccount::DevelopmentAccount(std::string accountType)
    : accountType(std::move(accountType))
    , storedName("DevelopmentAccount", this->accountType)
    , signedInName(storedName.Load())
{
}

Ref<const ExternalUser> DevelopmentAccount::GetUser() const
{
    if (!IsSessionValid())
        return nullptr;
    return MakeRef<ExternalUser>(ExternalUser{
        .DisplayName = signedInName,
        .FirstName = signedInName,
        .Id = signedInName,
        .AccessToken = Engine::Hashes::Of(Engine::HashKind::Sha256, accountType + "/" + signedInName),
        .AccountType = accountType,
    });
}

Routine DevelopmentAccount::DoLogin(Ref<EnumeratorResult<bool>> result)
{
    while (waits)
        co_yield Fibers::NextFrame;
    result->value = !fails && !nameToSignIn.empty();
    if (result->value)
        Remember(nameToSignIn);
}

Routine DevelopmentAccount::DoLogout(LogoutOptions, Ref<EnumeratorResult<bool>> result)
{
    while (waits)
        co_yield Fibers::NextFrame;
    result->value = !fails;
    if (result->value)
        Remember("");
}

Routine DevelopmentAccount::DoSilentLogout(LogoutOptions logoutOptions, Ref<EnumeratorResult<bool>> result)
{
    return DoLogout(std::move(logoutOptions), std::move(result));
}

void DevelopmentAccount::EndSessionFromOutside()
{
    accountLoggedOut.Raise();
    Remember("");
}

void DevelopmentAccount::Remember(std::string name)
{
    signedInName = std::move(name);
    storedName.Save(signedInName);
}

} // namespace KorvaneModules::ExternalAccountsSynchronization
