#pragma once

#include "analytics/state/GlobalStateBucketRepository.h"
#include "analytics/state/internal/UnitOfWork.h"
#include "engine/text/DateTime.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// When each bucket was last sent because a new day had begun, in UTC.
class DailyGlobalStateEventTimeStampRepository final : public IUnitOfWork {
public:
    struct Container {
        /// By the id of the bucket.
        OrderedMap<std::string, Engine::DateTime> Timestamps;

        static void Describe(TypeDescription<Container>& type);
    };

    DailyGlobalStateEventTimeStampRepository();

    /// Long ago for one that never was.
    Engine::DateTime GetLastSentDailyGlobalState(const GlobalStateBucket& bucket) const;
    void UpdateDailyGlobalStateTimestamp(Engine::DateTime now, const GlobalStateBucket& bucket);

    void Commit() override;

private:
    Container container;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
