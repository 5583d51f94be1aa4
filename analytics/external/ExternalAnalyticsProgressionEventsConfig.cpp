#include "analytics/external/ExternalAnalyticsProgressionEventsConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

void TrackedValues::Describe(TypeDescription<TrackedValues>& type)
{
    type.Json<&TrackedValues::Values>("values").Json<&TrackedValues::InFirst24Hours>("inFirst24Hours");
}

void ExternalAnalyticsProgressionEventsConfig::Describe(TypeDescription<ExternalAnalyticsProgressionEventsConfig>& type)
{
    using Self = ExternalAnalyticsProgressionEventsConfig;
    type.Json<&Self::Enabled>("enabled")
        .Json<&Self::TrackedLevels>("completedLevels")
        .Json<&Self::TrackedChapters>("completedChapters")
        .Attribute(Korvane::ConfigProviderAttribute{"ExternalAnalyticsProgressionEventsConfig"});
}

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
