/*
 * Adds the profiling config, the system builder and the two analytics events to the engine's type
 * module in one call; a further described type would join the same list.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/profiling/LiveProfilingSystemBuilder.h"
#include "analytics/profiling/internal/DeviceCapabilitiesEvent.h"
#include "analytics/profiling/internal/LiveProfilerSampleEvent.h"
#include "engine/types/TypeModule.h"

void RegisterProfilingTypes(Engine::TypeModule& module)
{
    namespace Profiling = KorvaneModules::LiveProfiling;
    module.Add<Profiling::Config::LiveProfilerConfig, Profiling::LiveProfilingSystemBuilder,
        Profiling::Analytics::LiveProfilerSampleEvent, Profiling::Analytics::DeviceCapabilitiesEvent>();
}
