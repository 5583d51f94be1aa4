#pragma once

#include "runtime/lifecycle/BootSessionStoreStore.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::ApplicationLifeCycle {

class ApplicationLifeCycleEvents final : public Foundation::IApplicationLifeCycleEvents {
public:
    /// A new run begins: moves the record on.
    explicit ApplicationLifeCycleEvents(Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore);

    Event<>& ApplicationWillEnterForeground() override { return applicationWillEnterForeground; }
    Event<>& BootCompleted() override { return bootCompleted; }
    void BootWasCompleted() override;
    bool DidCompleteBootstrappingPreviousSession() const override;

private:
    const Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore;
    Event<> applicationWillEnterForeground;
    Event<> bootCompleted;
    bool hasBooted = false;
    Subscription bootMonitor;
    Subscription resumed;
};

} // namespace KorvaneModules::ApplicationLifeCycle
