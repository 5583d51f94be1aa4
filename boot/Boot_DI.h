#pragma once

#include "boot/BootBaseForDI.h"
#include "boot/DevelopmentLogin.h"
#include "boot/loading/ILoadingProgressTracker.h"
#include "boot/loading/SystemsLoaderRegistry.h"
#include "engine/physics/Physics.h"

class AnalyticsTools;
namespace Client::Quarlow {
class IRetryLevel;
}
namespace ScreenManagement {
class IScreen;
}

/// How this game starts. What is bound stands in Bindings.cpp, what is built in EntrySystems.cpp, and what the player
/// meets first in GameStart.cpp. Tools and tests that start the game differently replace single steps.
class Boot_DI : public Code::BootStrapping::BootBaseForDI {
public:
    Engine::Physics::Mode simulationMode2D = Engine::Physics::Mode::Script;
    Engine::Physics::Mode simulationMode3D = Engine::Physics::Mode::FixedSteps;

    Boot_DI();

    /// Milliseconds since 1970, UTC.
    static int64_t SPAN_TIME();

    void Destroyed() override;

    static void Describe(Engine::TypeDescription<Boot_DI>& type);

protected:
    void InitializeCrashReporter() override;
    void SetApplicationProperties() override;
    std::vector<Engine::TypeId> GetTypesForDI() override;
    void ConfigureDI(IDIConfiguration& configuration, DIContainer& diContainer) override;
    void ResolveObjects(IDIResolver& resolver) override;
    Fibers::Routine LoadAssets(DIContainer* diContainer) override;
    Fibers::Routine StartGame(Engine::Ref<IDIInstanceLocator> locator) override;

    /// Fills the lives up; coins go only to a player who has none.
    static void GiveStartingStock(IDIInstanceLocator& locator, bool withCoins);
    /// One whole session without the main screen, whatever its result.
    Fibers::Routine PlayNextLevel(Engine::Ref<IDIInstanceLocator> locator);

    BootStrapping::SystemsLoaderRegistry systemsLoaderRegistry;

private:
    /// What this game has no use for, though a package asks for it.
    static void ConfigureMocks(IDIConfiguration& configuration);
    static void AddConstantsProvider(IDIResolver& resolver);
    void AddDevelopmentLogin(IDIResolver& resolver);
    Fibers::Routine LoadWithProgress(
        DIContainer* diContainer, Engine::Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers);

    const Engine::Ref<Client::Quarlow::IRetryLevel> retryLevel; // bound, so the locator doesn't know it
    Engine::Ref<ScreenManagement::IScreen> mainScreen; // runs the sessions, also while it isn't current
    std::optional<DevelopmentLogin> developmentLogin;
    Engine::Ref<AnalyticsTools> analyticsTools;
};
