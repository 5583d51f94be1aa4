#include "boot/Boot_DI.h"

#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "assets/localization/L.h"
#include "boot/AnalyticsTools.h"
#include "boot/EntrySystems.h"
#include "boot/HarmlessPreferences.h"
#include "boot/TypesForDi.h"
#include "boot/loading/BootScreen.h"
#include "composition/DIContainer.h"
#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/crash/CrashReportingPlugin.h"
#include "engine/crash/CrashSdk.h"
#include "engine/input/Input.h"
#include "engine/net/BundleCache.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/BoosterUnlockRule.h"
#include "level/session/MainRetryLevels.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/Screens.h"
#include "presentation/screens/ViewControllerPresenter.h"
#include "runtime/constants/Constants.h"
#include "runtime/constants/ConstantsProvider.h"
#include "runtime/constants/MarkerAttributes.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/accounts/IAccount.h"
#include "services/accounts/IExternalAccountRepository.h"

using Code::LoadingProgress::LoadingProgressTrackers;
using Engine::MakeRef;
using Engine::Physics;
using Engine::Ref;

namespace {

constexpr int NormalLoadingPriority = 2;
constexpr int64_t ProfilerMemory = int64_t{256} * 1024 * 1024; // bytes
constexpr int64_t BundleExpiry = 2'419'200; // seconds: 28 days
constexpr int GeneralLoadingSteps = 6;
constexpr float ShortestLoading = 1.0f; // seconds

} // namespace

Boot_DI::Boot_DI()
    : retryLevel(MakeRef<Client::Quarlow::MainRetryLevels>())
{
}

void Boot_DI::Describe(Engine::TypeDescription<Boot_DI>& type)
{
    type.Is<BootBaseForDI>()
        .Attribute(KorvaneModules::Foundation::MainBootAttribute())
        .Stored<&Boot_DI::simulationMode2D>("simulationMode2D")
        .Stored<&Boot_DI::simulationMode3D>("simulationMode3D");
}

int64_t Boot_DI::SPAN_TIME()
{
    using Engine::Clock;
    return (Clock::UtcTicks() - Clock::UnixEpochTicks) / (Clock::TicksPerSecond / 1000);
}

void Boot_DI::Destroyed()
{
    Client::Quarlow::GameAudio::ResetStaticState(); // or it would keep the sound systems beyond the container
}

void Boot_DI::InitializeCrashReporter()
{
    Engine::CrashSdk::SetAddress(Constants::CRASH_REPORTER_URL);
    Engine::CrashReportingPlugin::SetHarmlessTexts(HarmlessPreferences);
    const auto reporter = KorvaneModules::CrashSdk::CrashSdkSystemBuilder::PreBootBuild(
        {[] { return L::Get("The game crashed"); }, [] { return L::Get("The game crashed and will now close"); },
            [] { return L::Get("Ok"); }},
        Constants::GAME_ID.Value(), Constants::CRASH_REPORTER_APP_ID.Value());
    if (QUARLOW_DEVELOPMENT)
        Engine::Log::Plain("DidCrashInLastSession: {}", reporter->DidCrashInLastSession());
}

void Boot_DI::SetApplicationProperties()
{
    BootBaseForDI::SetApplicationProperties();
    Engine::Input::SetMultiTouch(true);
    Engine::BundleCache::SetExpiry(BundleExpiry);
    Engine::BundleCache::Tidy();
    Engine::Application::SetLoadingPriority(NormalLoadingPriority);
    Physics::SetAutomatic(false);
    Physics::SetMode2D(simulationMode2D);
    Physics::SetMode3D(simulationMode3D); // after the switch above: the last word decides who steps
    Engine::Application::SetProfilerMemoryLimit(ProfilerMemory);
}

std::vector<Engine::TypeId> Boot_DI::GetTypesForDI()
{
    std::vector<Engine::TypeId> types = Pennacle::BootStrapping::TypesForDi::Get();
    types.insert(types.begin(), typeid(Client::Quarlow::BoosterUnlockRule));
    return types;
}

void Boot_DI::ResolveObjects(IDIResolver& resolver)
{
    AddConstantsProvider(resolver);
    for (const Engine::TypeId system : EntrySystems())
        resolver.Resolve(system);
    if (QUARLOW_DEVELOPMENT) {
        AddDevelopmentLogin(resolver);
        analyticsTools = MakeRef<AnalyticsTools>(resolver);
    }
}

void Boot_DI::AddDevelopmentLogin(IDIResolver& resolver)
{
    using namespace KorvaneModules;
    const auto registry = resolver.Resolve<ExternalAccountsSynchronization::IExternalAccountRegistry>();
    const auto account = resolver.Resolve<AccountModule::IAccount>();
    const auto lifeCycle = resolver.Resolve<ApplicationLifeCycle::IApplicationLifeCycleEvents>();
    if (registry && account && lifeCycle) // Or the batch has an error, which it names at its end.
        developmentLogin.emplace(*registry, account, *lifeCycle);
}

void Boot_DI::AddConstantsProvider(IDIResolver& resolver)
{
    using namespace KorvaneModules::Foundation;
    // Without one the batch has the error already, and names all that is wrong at its end.
    if (const Ref<IConstantsProvider> constants = resolver.Resolve<IConstantsProvider>())
        constants->AddConstantRepositories(ConstantsTypeIterator().GetConstantsTypes());
}

Fibers::Routine Boot_DI::LoadAssets(DIContainer* diContainer)
{
    const IDIInstanceLocator& locator = *diContainer->InstanceLocator();
    const auto progressTrackers = MakeRef<LoadingProgressTrackers>();
    const auto screen = MakeRef<BootFlow::BootScreen>(locator.Get<ViewControllers::ViewControllerPresenter>(),
        LoadWithProgress(diContainer, progressTrackers), progressTrackers);
    locator.Get<ScreenManagement::Screens>()->Change(screen);
    co_yield screen->Run();
}

Fibers::Routine Boot_DI::LoadWithProgress(DIContainer* diContainer, Ref<LoadingProgressTrackers> progressTrackers)
{
    const auto general = MakeRef<BootStrapping::SimpleLoadingProgressTracker>();
    general->SetMaxProgress(GeneralLoadingSteps);
    progressTrackers->push_back(general);
    progressTrackers->push_back(systemsLoaderRegistry.ProgressTracker());

    general->SetProgress(general->Progress() + 1);
    co_yield systemsLoaderRegistry.LoadSystems(&diContainer->Resolver());
    general->SetProgress(general->Progress() + 1);
    co_yield FiberHelper::Wait(ShortestLoading);
}
