/*
 * Declares the link that does the logging itself. Both public methods go through the private Log,
 * and differ in the time, the session and the work around it.
 */
#pragma once

#include "analytics/events/internal/INormalEventLogger.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Analytics {
class IsUnregisteredDeviceEventSpecification;
}

namespace KorvaneModules::KorvaneAnalyticsModule {

class CompositeUnitOfWork;
class EventLogger;
class GlobalStateEventLogger;
class NormalEventFactory;
class SessionIdRepository;
class StatefulRepository;
class TimestampRepository;

/// The innermost link: brings the buckets up to date, logs the event, and commits what both have changed.
class NormalEventLogger final : public INormalEventLogger {
public:
    // Moved into the logger, which shares ownership through the Refs. LogEvent draws on all eight,
    // LogGameEndedEvent on three: the session ids, the factory and the EventLogger.
    struct Services {
        Ref<TimestampRepository> timestampRepository;
        Ref<EventLogger> eventLogger;
        Ref<GlobalStateEventLogger> globalStateEventLogger;
        Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregisteredDeviceEvent;
        Ref<NormalEventFactory> normalEventFactory;
        Ref<CompositeUnitOfWork> unitOfWork;
        Ref<StatefulRepository> globalStateCache;
        Ref<SessionIdRepository> sessionIdRepository;
    };

    explicit NormalEventLogger(Services services);

    void LogEvent(const Engine::AnyRef& eventObject) override;
    void LogGameEndedEvent(double lastActiveTimestamp) override;

private:
    // Takes time and session as arguments, because they aren't always the current ones.
    void Log(const Engine::AnyRef& eventObject, double timestamp, int64_t sessionId) const;

    const Services services;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
