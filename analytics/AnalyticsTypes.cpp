#include "analytics/AnalyticsTypes.h"

#include "analytics/crash/CrashTypes.h"
#include "analytics/events/EventTypes.h"
#include "analytics/external/ExternalAnalyticsTypes.h"
#include "analytics/funnel/FunnelTypes.h"
#include "analytics/profiling/ProfilingTypes.h"
#include "analytics/state/StateTypes.h"
#include "analytics/tracking/TrackingTypes.h"
#include "analytics/transport/TransportTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterAnalyticsTypes()
{
    KorvaneModules::CrashSdk::RegisterCrashTypes(Types::AddModule("com.vudaradidave.crash-reporting"));
    Engine::TypeModule& analytics = Types::AddModule("com.vudaradidave.analytics");
    RegisterEventTypes(analytics);
    RegisterAnalyticsStateTypes(analytics);
    RegisterAnalyticsTransportTypes(analytics);
    RegisterProfilingTypes(Types::AddModule("com.vudaradidave.live-profiling"));
    RegisterTrackingTypes(Types::AddModule("com.vudaradidave.app-tracking"));
    RegisterFunnelTypes(Types::AddModule("com.vudaradidave.first-time-user-experience"));
    KorvaneModules::ExternalAnalytics::RegisterExternalAnalyticsTypes(
        Types::AddModule("com.vudaradidave.external-analytics"));
}
