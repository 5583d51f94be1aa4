#pragma once

#include "analytics/state/internal/GlobalStateEventService.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class EventLogger;
class TimestampRepository;

/// Before a normal event: logs the events of those buckets that are due.
class GlobalStateEventLogger {
public:
    GlobalStateEventLogger(Ref<GlobalStateEventService> service, Ref<TimestampRepository> timestamps,
        Ref<EventLogger> eventLogger, const Ref<GlobalStateBucketRepository>& buckets);

    void Log();

private:
    void Send(Engine::DateTime now, const GlobalStateBucket& bucket);

    const Ref<GlobalStateEventService> service;
    const Ref<TimestampRepository> timestamps;
    const Ref<EventLogger> eventLogger;
    const std::vector<Ref<GlobalStateBucket>> buckets;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
