/*
 * Finds the buckets that are due and sends a state event for each. A send goes through the
 * service, which makes the id and the event and notes them as sent, then through validation to the
 * event logger. The list of buckets is copied at construction, so buckets added to the repository
 * later aren't seen.
 */
#include "analytics/state/internal/GlobalStateEventLogger.h"

#include "analytics/events/DefaultParameterValidator.h"
#include "analytics/events/internal/EventLogger.h"
#include "analytics/state/internal/TimestampRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

GlobalStateEventLogger::GlobalStateEventLogger(Ref<GlobalStateEventService> service,
    Ref<TimestampRepository> timestamps, Ref<EventLogger> eventLogger, const Ref<GlobalStateBucketRepository>& buckets)
    : service(std::move(service))
    , timestamps(std::move(timestamps))
    , eventLogger(std::move(eventLogger))
    , buckets(buckets->GetAllBuckets())
{
}

void GlobalStateEventLogger::Log()
{
    const Engine::DateTime now = timestamps->GetCurrentDateTime(); // One day for all, also at midnight.
    for (const Ref<GlobalStateBucket>& bucket : buckets) {
        if (service->ShouldSendGlobalState(now, *bucket))
            Send(now, *bucket);
    }
}

void GlobalStateEventLogger::Send(Engine::DateTime now, const GlobalStateBucket& bucket)
{
    const double timestamp = timestamps->GetCurrentTimestamp();
    // The new id comes first: the event is made when the bucket already has it, and later normal
    // events carry the hash of this same id.
    service->GenerateNewEventId(bucket);
    const Event event = service->GenerateGlobalStateEvent(bucket, timestamp);
    service->MarkEventSent(now, bucket);
    DefaultParameterValidator().ValidateGlobalStateEvent(event);
    eventLogger->LogEvent(event, timestamp);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
