#include "analytics/AnalyticsTypes.h"

#include "analytics/events/EventTypes.h"
#include "analytics/external/ExternalAnalyticsTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterAnalyticsTypes()
{
    RegisterEventTypes(Types::AddModule("com.vudaradidave.analytics"));
    KorvaneModules::ExternalAnalytics::RegisterExternalAnalyticsTypes(
        Types::AddModule("com.vudaradidave.external-analytics"));
}
