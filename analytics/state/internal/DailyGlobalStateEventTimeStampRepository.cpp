#include "analytics/state/internal/DailyGlobalStateEventTimeStampRepository.h"

#include "analytics/state/internal/SignedRecord.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

auto StoredDailySends()
{
    return SignedRecord<DailyGlobalStateEventTimeStampRepository::Container>(
        "KorvaneAnalytics", "GlobalStateTimestampStorage");
}

} // namespace

void DailyGlobalStateEventTimeStampRepository::Container::Describe(TypeDescription<Container>& type)
{
    type.Json<&Container::Timestamps>("timestamps");
}

DailyGlobalStateEventTimeStampRepository::DailyGlobalStateEventTimeStampRepository()
    : container(*StoredDailySends().Load())
{
}

Engine::DateTime DailyGlobalStateEventTimeStampRepository::GetLastSentDailyGlobalState(
    const GlobalStateBucket& bucket) const
{
    const Engine::DateTime* const sent = container.Timestamps.Find(bucket.Id);
    return sent ? *sent : Engine::DateTime(2000, 1, 1, 1, 1, 1);
}

void DailyGlobalStateEventTimeStampRepository::UpdateDailyGlobalStateTimestamp(
    Engine::DateTime now, const GlobalStateBucket& bucket)
{
    container.Timestamps.Set(bucket.Id, now);
    SetIsDirty(true);
}

void DailyGlobalStateEventTimeStampRepository::Commit()
{
    StoredDailySends().Save(container);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
