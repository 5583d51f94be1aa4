#include "boot/BootBaseForDI.h"

#include "composition/DIContainer.h"
#include "engine/Application.h"
#include "engine/input/Input.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberPool.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

#include <locale>

namespace Code::BootStrapping {

namespace {

constexpr int FramesPerSecond = 60;
constexpr int NeverSleep = -1;

} // namespace

BootBaseForDI::BootBaseForDI() = default;
BootBaseForDI::~BootBaseForDI() = default;

void BootBaseForDI::Describe(TypeDescription<BootBaseForDI>& type)
{
    type.Is<Component>().Stored<&BootBaseForDI::splashScreenBackgroundColor>("splashScreenBackgroundColor");
}

void BootBaseForDI::Created()
{
    InitializeCrashReporter();
    SetInvariantCulture();
    SetApplicationProperties();
    PreSetup();
}

void BootBaseForDI::SetInvariantCulture()
{
    std::locale::global(std::locale::classic());
}

void BootBaseForDI::SetApplicationProperties()
{
    Engine::Clock::SetTargetFrameRate(FramesPerSecond);
    Engine::Application::SetScreenSleepTimeout(NeverSleep);
    Engine::Input::SetMultiTouch(false);
}

void BootBaseForDI::PreSetup()
{
    FiberCtrl::Pool().Run(Boot());
}

Fibers::Routine BootBaseForDI::Boot()
{
    BuildSystems();
    co_yield LoadAssets(container.get());

    const Ref<IDIInstanceLocator> locator = container->InstanceLocator();
    BootCompleted(*locator);
    locator->Get<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>()->BootWasCompleted();
    co_yield StartGame(locator);
}

void BootBaseForDI::BuildSystems()
{
    container = std::make_unique<DIContainer>(GetTypesForDI());
    IDIConfiguration& configuration = container->Configuration();
    configuration.ForAll().WhenInjecting<IDIInstanceLocator>().UseObject(container->InstanceLocator());
    ConfigureDI(configuration, *container);

    IDIResolver& resolver = container->Resolver();
    resolver.BeginResolveBatch();
    ResolveObjects(resolver);
    resolver.EndResolveBatch();
}

} // namespace Code::BootStrapping
