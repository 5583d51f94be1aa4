#pragma once

#include "analytics/events/Event.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class EventLogger;

/// Passes logged events on. Those of the boot are held back until it is over, when all systems are there to hear.
class EventsLoggedBroadcaster {
public:
    EventsLoggedBroadcaster(
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, EventLogger& eventLogger);

    Engine::Event<const Event&>& EventLogged() { return eventLogged; }
    void InvokeEvent(const Event& event) const { eventLogged.Raise(event); }

private:
    void OnEventLogged(const Event& event);
    void OnBootCompleted();

    Engine::Event<const Event&> eventLogged;
    std::vector<Event> heldBack;
    bool bootHasCompleted = false;
    Subscription logged;
    Subscription bootCompleted;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
