#include "runtime/lifecycle/ApplicationLifeCycleEvents.h"

#include "engine/types/TypeDescription.h"
#include "runtime/device/ActivityManager.h"

namespace KorvaneModules {

void Foundation::IApplicationLifeCycleEvents::Describe(TypeDescription<IApplicationLifeCycleEvents>& type)
{
    type.Is<ApplicationLifeCycle::IApplicationLifeCycleEvents>();
}

namespace ApplicationLifeCycle {

ApplicationLifeCycleEvents::ApplicationLifeCycleEvents(Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore)
    : bootSessionStore(std::move(bootSessionStore))
    // The first to hear: a crash in somebody else's handler is no crash of the boot.
    , bootMonitor(bootCompleted.Subscribe([this] { this->bootSessionStore->SetBootCompleted(); }))
    , resumed(ActivityManager::onResumeEvent().Subscribe([this] {
        if (hasBooted)
            applicationWillEnterForeground.Raise();
    }))
{
    this->bootSessionStore->TransferSession();
}

void ApplicationLifeCycleEvents::BootWasCompleted()
{
    if (!std::exchange(hasBooted, true))
        bootCompleted.Raise();
}

bool ApplicationLifeCycleEvents::DidCompleteBootstrappingPreviousSession() const
{
    return bootSessionStore->DidCompleteBootstrappingPreviousSession();
}

} // namespace ApplicationLifeCycle

} // namespace KorvaneModules
