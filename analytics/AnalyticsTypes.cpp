#include "analytics/AnalyticsTypes.h"

#include "analytics/events/IAnalytics.h"
#include "engine/core/TypeModule.h"

void RegisterAnalyticsTypes(Engine::TypeModule& module)
{
    module.Add<KorvaneModules::Analytics::Interfaces::IAnalytics>();
}
