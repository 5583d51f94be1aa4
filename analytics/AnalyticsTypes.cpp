/*
 * Creates one module per package in the type registry and hands it to the functions that fill it.
 */
#include "analytics/AnalyticsTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterAnalyticsTypes()
{
    KorvaneModules::CrashSdk::RegisterCrashTypes(Types::AddModule("com.vudaradidave.crash-reporting"));
    // Kept by reference because three functions fill this one module; the other packages need a
    // single call, so theirs is passed straight on.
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
