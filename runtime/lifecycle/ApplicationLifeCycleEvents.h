/*
 * Tells subscribers that the boot is over and that the player has returned, and keeps the stored
 * boot record in step. The constructor subscribes to the engine's events and then moves the record
 * on. The first BootWasCompleted marks the run as booted; quitting early can mark it too.
 */
#pragma once

#include "engine/core/Clock.h"
#include "runtime/lifecycle/BootSessionStoreStore.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::ApplicationLifeCycle {

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // Whoever asks by the older name finds this one too.
class ApplicationLifeCycleEvents : public Foundation::IApplicationLifeCycleEvents {
#pragma clang diagnostic pop
public:
    /// A new run begins: moves the record on.
    explicit ApplicationLifeCycleEvents(Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore);

    Event<>& ApplicationWillEnterForeground() override { return applicationWillEnterForeground; }
    Event<>& BootCompleted() override { return bootCompleted; }
    void BootWasCompleted() override;
    bool DidCompleteBootstrappingPreviousSession() const override;

private:
    void OnQuitting();

    const Ref<Configuration::Recovery::IBootSessionStore> bootSessionStore;
    // Runs from construction, and OnQuitting reads it to tell an early quit from a long wait.
    const Engine::Stopwatch sinceStart;
    Event<> applicationWillEnterForeground;
    Event<> bootCompleted;
    // Until it is set, a resume raises nothing; once set, further calls of BootWasCompleted do
    // nothing.
    bool hasBooted = false;
    // The subscriptions stand after the members their handlers use, so they are made last and
    // destroyed first.
    Subscription bootMonitor;
    Subscription resumed;
    Subscription quitting;
};

} // namespace KorvaneModules::ApplicationLifeCycle

namespace KorvaneModules::Foundation {

/// The name under which older packages know it.
class [[deprecated("Use ApplicationLifeCycleEvents from the KorvaneModules.ApplicationLifeCycle namespace instead")]]
ApplicationLifeCycleEvents final : public ApplicationLifeCycle::ApplicationLifeCycleEvents {
public:
    using ApplicationLifeCycle::ApplicationLifeCycleEvents::ApplicationLifeCycleEvents;
};

} // namespace KorvaneModules::Foundation
