/*
 * Registers the external analytics types with a module, in three groups: the system itself, the
 * progression events and the attribution SDK.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/external/AttributionSystemComposer.h"
#include "analytics/external/ExternalAnalyticsProgressionEventsClientSystemComposer.h"
#include "analytics/external/ExternalAnalyticsProgressionEventsConfig.h"
#include "analytics/external/ExternalAnalyticsProgressionEventsSystemBuilder.h"
#include "analytics/external/ExternalAnalyticsSystemBuilder.h"
#include "analytics/external/internal/AttributionConsoleCommands.h"
#include "analytics/external/internal/AttributionInitializer.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::ExternalAnalytics {

void RegisterExternalAnalyticsTypes(Engine::TypeModule& module)
{
    module.Add<ExternalAnalyticsSystem, ExternalAnalyticsSystemBuilder>();

    using namespace ExternalAnalyticsProgressionEvents;
    // The config structs are listed beside the systems, as they too have a Describe. The leading
    // :: starts at the global namespace, because Client lies outside KorvaneModules.
    module.Add<TrackedValues, ExternalAnalyticsProgressionEventsConfig, ExternalAnalyticsProgressionEventsSystem,
        ExternalAnalyticsProgressionEventsSystemBuilder,
        ::Client::ExternalProgressionEventsClient::ExternalAnalyticsProgressionEventsClientSystemComposer>();

    module.Add<AttributionSystemComposer, Attribution::AttributionConversionListener>();
    // A plain if, so the commands are compiled in every build, but registered only in development
    // ones.
    if (QUARLOW_DEVELOPMENT)
        module.Add<Attribution::AttributionConsoleCommands>();
}

} // namespace KorvaneModules::ExternalAnalytics
