/*
 * Registers a login provider for development and, if somebody has asked for it, changes the
 * signed-in user once the boot has completed. SetWanted leaves the name in a variable of this
 * file, because it is called before the object exists; the constructor takes it from there. The
 * subscription then starts ChangeTo on the object's own fiber, which logs out whoever else is
 * signed in before it logs the wanted user in.
 */
#include "boot/DevelopmentLogin.h"

#include "engine/core/Log.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/accounts/DevelopmentAccount.h"
#include "services/accounts/IAccount.h"
#include "services/accounts/IExternalAccountRepository.h"

using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::AccountModule::IAccount;
using KorvaneModules::ExternalAccountsSynchronization::DevelopmentAccount;

namespace {

std::optional<std::string> wantedLoginName;

} // namespace

DevelopmentLogin::DevelopmentLogin(KorvaneModules::ExternalAccountsSynchronization::IExternalAccountRegistry& registry,
    Ref<IAccount> account, KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle)
    : provider(MakeRef<DevelopmentAccount>())
    , account(std::move(account))
{
    registry.RegisterExternalAccount(provider);
    // Taking the name out leaves none behind, so another boot in the same process doesn't repeat
    // the change. An empty name is still a value and subscribes too, since it asks for a logout.
    if (const std::optional<std::string> name = std::exchange(wantedLoginName, std::nullopt))
        bootCompleted = lifeCycle.BootCompleted().Subscribe([this, name] { fiber.Start(ChangeTo(*name)); });
}

void DevelopmentLogin::SetWanted(std::optional<std::string> name)
{
    wantedLoginName = std::move(name);
}

Fibers::Routine DevelopmentLogin::ChangeTo(std::string name)
{
    const auto hasSucceeded = MakeRef<IAccount::Succeeded>();
    // An empty name differs from the Id of a signed-in user, so it leads to a logout as another
    // user's name does. If "anna" is signed in and wanted, this is skipped.
    if (const auto signedIn = provider->GetUser(); signedIn && signedIn->Id != name) {
        co_yield account->DoLogout(hasSucceeded);
        if (!hasSucceeded->value) {
            Engine::Log::Warning("{} can't be logged out", signedIn->Id);
            co_return;
        }
        Engine::Log::Plain("{} is logged out", signedIn->Id);
    }
    // An empty name is done after the logout. A wanted user who was signed in from the start also
    // comes here, and needs no login while the account counts as logged in.
    if (name.empty() || account->IsUserLoggedIn())
        co_return;

    // Must be set before DoLogin, which is told only the type of account and not who is meant.
    provider->nameToSignIn = name;
    co_yield account->DoLogin(provider->AccountType(), hasSucceeded);
    if (hasSucceeded->value)
        Engine::Log::Plain("{} is signed in", name);
    else
        Engine::Log::Warning("{} can't be signed in; ./service log shows what the service has heard", name);
}
