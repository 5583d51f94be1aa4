#pragma once

#include "analytics/events/DefaultParameterFactory.h"
#include "analytics/state/internal/DailyGlobalStateEventTimeStampRepository.h"
#include "analytics/state/internal/GlobalStateEventIdRepository.h"
#include "analytics/state/internal/GlobalStateParameterService.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Knows when a bucket is due, and makes its event. Dates are in UTC.
class GlobalStateEventService {
public:
    GlobalStateEventService(Ref<GlobalStateParameterService> parameters,
        Ref<IDefaultParameterFactory> defaultParameters, Ref<DailyGlobalStateEventTimeStampRepository> dailySends,
        Ref<GlobalStateEventIdRepository> ids);

    /// On a new day, after a change, and when its id was lost: events must not carry one that nobody has heard of.
    bool ShouldSendGlobalState(Engine::DateTime now, const GlobalStateBucket& bucket) const;
    void GenerateNewEventId(const GlobalStateBucket& bucket) { ids->GenerateNew(bucket); }
    /// Its values count as sent from now on.
    Event GenerateGlobalStateEvent(const GlobalStateBucket& bucket, double eventTimestamp);
    void MarkEventSent(Engine::DateTime now, const GlobalStateBucket& bucket);

private:
    bool IsNewDay(Engine::DateTime now, const GlobalStateBucket& bucket) const;

    const Ref<GlobalStateParameterService> parameters;
    const Ref<IDefaultParameterFactory> defaultParameters;
    const Ref<DailyGlobalStateEventTimeStampRepository> dailySends;
    const Ref<GlobalStateEventIdRepository> ids;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
