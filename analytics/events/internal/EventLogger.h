#pragma once

#include "analytics/events/Event.h"
#include "analytics/events/EventDefinitionRepository.h"

namespace KorvaneModules::Analytics {
class IEventsUploader;
namespace EventVerification {
class IEventCountLogger;
}
} // namespace KorvaneModules::Analytics

namespace KorvaneModules::KorvaneAnalyticsModule {

class TimestampRepository;

/// Where all events meet, normal ones and those of buckets: counts, stores and announces each inside the call, and
/// starts an upload a frame later.
class EventLogger {
public:
    EventLogger(Ref<TimestampRepository> timestampRepository, Ref<Analytics::IEventsUploader> eventsUploader,
        Ref<Analytics::EventVerification::IEventCountLogger> eventCountLogger,
        Ref<IEventDefinitionRepository> eventDefinitionRepository, bool disableEventCountLogging);

    Engine::Event<const Event&>& EventLogged() { return eventLogged; }

    /// Seconds since 1970. Throws for a parameter that has no name of its own on the wire.
    void LogEvent(const Event& eventToLog, double eventTimestamp);

private:
    const Ref<TimestampRepository> timestampRepository;
    const Ref<Analytics::IEventsUploader> eventsUploader;
    const Ref<Analytics::EventVerification::IEventCountLogger> eventCountLogger;
    const Ref<IEventDefinitionRepository> eventDefinitionRepository;
    const bool disableEventCountLogging;
    Engine::Event<const Event&> eventLogged;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
