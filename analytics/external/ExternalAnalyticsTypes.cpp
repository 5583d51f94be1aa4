#include "analytics/external/ExternalAnalyticsTypes.h"

#include "analytics/external/ExternalAnalyticsSystemBuilder.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::ExternalAnalytics {

void RegisterExternalAnalyticsTypes(Engine::TypeModule& module)
{
    module.Add<ExternalAnalyticsSystem, ExternalAnalyticsSystemBuilder>();
}

} // namespace KorvaneModules::ExternalAnalytics
