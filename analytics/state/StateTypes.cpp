#include "analytics/AnalyticsTypes.h"

#include "analytics/state/DeviceStatefulParameters.h"
#include "analytics/state/internal/DailyGlobalStateEventTimeStampRepository.h"
#include "analytics/state/internal/GlobalStateEventIdRepository.h"
#include "analytics/state/internal/StatefulRepository.h"
#include "analytics/state/internal/UnregisteredDeviceSession.h"
#include "engine/types/TypeModule.h"

void RegisterAnalyticsStateTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::KorvaneAnalyticsModule;
    module.Add<GlobalStateBucket, GlobalStateBucketRepository, DeviceStatefulParameters>();
    module.Add<PersistedParameter, StatefulRepository::Container, GlobalStateEventIdRepository::Container,
        DailyGlobalStateEventTimeStampRepository::Container, PersistedUnregisteredDeviceSession>();
}
