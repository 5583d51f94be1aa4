#pragma once

#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::AccountModule {
class IAccount;
}
namespace KorvaneModules::ApplicationLifeCycle {
class IApplicationLifeCycleEvents;
}
namespace KorvaneModules::ExternalAccountsSynchronization {
class DevelopmentAccount;
class IExternalAccountRegistry;
} // namespace KorvaneModules::ExternalAccountsSynchronization

/// Gives development builds a login provider, and does for `--login` and `--logout` what a login view would.
/// The boot owns it.
class DevelopmentLogin {
public:
    DevelopmentLogin(KorvaneModules::ExternalAccountsSynchronization::IExternalAccountRegistry& registry,
        Engine::Ref<KorvaneModules::AccountModule::IAccount> account,
        KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycle);

    /// Who is to be signed in when the next boot has completed. Empty: nobody; none: whoever is.
    static void SetWanted(std::optional<std::string> name);

private:
    Fibers::Routine ChangeTo(std::string name);

    const Engine::Ref<KorvaneModules::ExternalAccountsSynchronization::DevelopmentAccount> provider;
    const Engine::Ref<KorvaneModules::AccountModule::IAccount> account;
    Fibers::Fiber fiber;
    Engine::Subscription bootCompleted;
};
