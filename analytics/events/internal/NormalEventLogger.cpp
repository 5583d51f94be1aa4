/*
 * Turns an event object into event data and hands it to EventLogger. LogEvent first brings the
 * buckets up to date, unless the event is of an unregistered-device type, then builds and logs the
 * event, and commits last. The closing event of the previous session takes only the build and log
 * steps, with a time and session id of its own.
 */
#include "analytics/events/internal/NormalEventLogger.h"

#include "analytics/events/SessionEvents.h"
#include "analytics/events/internal/EventLogger.h"
#include "analytics/state/internal/GlobalStateEventLogger.h"
#include "analytics/state/internal/IsUnregisteredDeviceEventSpecification.h"
#include "analytics/state/internal/NormalEventFactory.h"
#include "analytics/state/internal/SessionIdRepository.h"
#include "analytics/state/internal/StatefulRepository.h"
#include "analytics/state/internal/TimestampRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

NormalEventLogger::NormalEventLogger(Services services)
    : services(std::move(services))
{
}

void NormalEventLogger::LogEvent(const Engine::AnyRef& eventObject)
{
    // Comes first, so that the steps below don't work from state cached for an earlier event.
    services.globalStateCache->ClearCache();
    if (!services.isUnregisteredDeviceEvent->IsFulfilled(eventObject.Type()))
        services.globalStateEventLogger->Log();
    Log(eventObject, services.timestampRepository->GetCurrentTimestamp(),
        services.sessionIdRepository->GetCurrentSessionId());
    // Reached only when nothing above has thrown.
    services.unitOfWork->Commit();
}

void NormalEventLogger::LogGameEndedEvent(double lastActiveTimestamp)
{
    Log(MakeRef<Analytics::Events::GameEndedEvent>(), lastActiveTimestamp,
        services.sessionIdRepository->GetPreviousSessionId());
}

// One timestamp goes both into the built data and to EventLogger, so the two agree.
void NormalEventLogger::Log(const Engine::AnyRef& eventObject, double timestamp, int64_t sessionId) const
{
    services.eventLogger->LogEvent(
        services.normalEventFactory->BuildEventData(eventObject, timestamp, sessionId), timestamp);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
