/*
 * Relays what EventLogger announces to listeners of its own, through a queue that fills during the
 * boot and is emptied in order at its end.
 */
#include "analytics/events/internal/EventsLoggedBroadcaster.h"

#include "analytics/events/internal/EventLogger.h"

#include <utility>

namespace KorvaneModules::KorvaneAnalyticsModule {

EventsLoggedBroadcaster::EventsLoggedBroadcaster(
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents, EventLogger& eventLogger)
    : logged(eventLogger.EventLogged().Subscribe([this](const Event& event) { OnEventLogged(event); }))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { OnBootCompleted(); }))
{
}

void EventsLoggedBroadcaster::OnEventLogged(const Event& event)
{
    if (bootHasCompleted)
        InvokeEvent(event);
    else
        heldBack.push_back(event);
}

void EventsLoggedBroadcaster::OnBootCompleted()
{
    // Set before the replay, so that an event logged by a listener meanwhile is passed on at once,
    // instead of landing in the emptied queue.
    bootHasCompleted = true;
    for (const Event& event : std::exchange(heldBack, {}))
        InvokeEvent(event);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
