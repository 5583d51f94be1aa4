/*
 * Decides whether a bucket must be sent and builds its event from the bucket's own and the default
 * parameters. Building has a side effect: the values become the last sent ones, against which the
 * next check compares. The day of the send is kept apart from them, and is noted by a call of its
 * own.
 */
#include "analytics/state/internal/GlobalStateEventService.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

GlobalStateEventService::GlobalStateEventService(Ref<GlobalStateParameterService> parameters,
    Ref<IDefaultParameterFactory> defaultParameters, Ref<DailyGlobalStateEventTimeStampRepository> dailySends,
    Ref<GlobalStateEventIdRepository> ids)
    : parameters(std::move(parameters))
    , defaultParameters(std::move(defaultParameters))
    , dailySends(std::move(dailySends))
    , ids(std::move(ids))
{
}

bool GlobalStateEventService::ShouldSendGlobalState(Engine::DateTime now, const GlobalStateBucket& bucket) const
{
    // The parameters are compared only when neither the day nor the id has decided, since that may
    // mean reading every provider.
    return IsNewDay(now, bucket) || !ids->Has(bucket) || parameters->HasAnyTriggeringParametersChanged(bucket);
}

Event GlobalStateEventService::GenerateGlobalStateEvent(const GlobalStateBucket& bucket, double eventTimestamp)
{
    const std::string name = bucket.GlobalStateEventName();
    Event event{name, parameters->GetParameters(bucket),
        defaultParameters->GetDefaultParametersForGlobalStateEvent(name, eventTimestamp, bucket)};
    parameters->Consume(event.EncodedParameters);
    return event;
}

void GlobalStateEventService::MarkEventSent(Engine::DateTime now, const GlobalStateBucket& bucket)
{
    if (IsNewDay(now, bucket))
        dailySends->UpdateDailyGlobalStateTimestamp(now, bucket);
}

bool GlobalStateEventService::IsNewDay(Engine::DateTime now, const GlobalStateBucket& bucket) const
{
    // Compares whole day numbers, not elapsed time. A send one tick before midnight and a check at
    // midnight give, say, 99 and 100, so the bucket is due again. A clock set back to an earlier
    // day also counts as a new day.
    return now.Ticks() / Engine::Clock::TicksPerDay
        != dailySends->GetLastSentDailyGlobalState(bucket).Ticks() / Engine::Clock::TicksPerDay;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
