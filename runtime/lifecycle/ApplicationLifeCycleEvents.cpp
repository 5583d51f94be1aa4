#include "runtime/lifecycle/ApplicationLifeCycleEvents.h"

#include "engine/Application.h"
#include "engine/crash/CrashSdk.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/ActivityManager.h"

namespace KorvaneModules {

void Foundation::IApplicationLifeCycleEvents::Describe(TypeDescription<IApplicationLifeCycleEvents>& type)
{
    type.Is<ApplicationLifeCycle::IApplicationLifeCycleEvents>();
}

namespace ApplicationLifeCycle {

namespace {

/// Whoever closes the game later than that may have waited in vain for its start.
constexpr double LongestUsualBoot = 10.0; // seconds

} // namespace

ApplicationLifeCycleEvents::ApplicationLifeCycleEvents(Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore)
    : bootSessionStore(std::move(bootSessionStore))
    // The first to hear: a crash in somebody else's handler is no crash of the boot.
    , bootMonitor(bootCompleted.Subscribe([this] { this->bootSessionStore->SetBootCompleted(); }))
    , resumed(ActivityManager::onResumeEvent().Subscribe([this] {
        if (hasBooted)
            applicationWillEnterForeground.Raise();
    }))
    , quitting(Engine::Application::Quitting().Subscribe([this] { OnQuitting(); }))
{
    this->bootSessionStore->TransferSession();
}

void ApplicationLifeCycleEvents::BootWasCompleted()
{
    if (!std::exchange(hasBooted, true))
        bootCompleted.Raise();
}

void ApplicationLifeCycleEvents::OnQuitting()
{
    // A player who thinks better of it is no sign that the game can't start.
    if (!hasBooted && !Engine::CrashSdk::HasLoggedException() && sinceStart.Seconds() < LongestUsualBoot)
        bootSessionStore->SetBootCompleted();
}

bool ApplicationLifeCycleEvents::DidCompleteBootstrappingPreviousSession() const
{
    return bootSessionStore->DidCompleteBootstrappingPreviousSession();
}

} // namespace ApplicationLifeCycle

} // namespace KorvaneModules
