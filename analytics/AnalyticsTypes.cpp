#include "analytics/AnalyticsTypes.h"

#include "analytics/crash/CrashTypes.h"
#include "analytics/events/EventTypes.h"
#include "analytics/external/ExternalAnalyticsTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterAnalyticsTypes()
{
    KorvaneModules::CrashSdk::RegisterCrashTypes(Types::AddModule("com.vudaradidave.crash-reporting"));
    RegisterEventTypes(Types::AddModule("com.vudaradidave.analytics"));
    KorvaneModules::ExternalAnalytics::RegisterExternalAnalyticsTypes(
        Types::AddModule("com.vudaradidave.external-analytics"));
}
