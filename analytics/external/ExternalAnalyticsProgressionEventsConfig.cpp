/*
 * Binds the progression config to its JSON names, with titles and descriptions for the schema. It
 * is described in two layers: the switch with its level and chapter entries, and the lists of
 * numbers inside each entry.
 */
#include "analytics/external/ExternalAnalyticsProgressionEventsConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

using namespace JsonSchemaGeneration;

void TrackedValues::Describe(TypeDescription<TrackedValues>& type)
{
    type.Json<&TrackedValues::Values>("values", DescriptionAttribute{"Human number values."})
        .Json<&TrackedValues::InFirst24Hours>("inFirst24Hours", TitleAttribute{"Completed In First 24 Hours"},
            DescriptionAttribute{"Completed in the first 24 hours after install."});
}

void ExternalAnalyticsProgressionEventsConfig::Describe(TypeDescription<ExternalAnalyticsProgressionEventsConfig>& type)
{
    using Self = ExternalAnalyticsProgressionEventsConfig;
    // The JSON names completedLevels and completedChapters differ from the members TrackedLevels
    // and TrackedChapters. Stored configs depend on the quoted names, so a member can be renamed
    // but its text has to stay. The provider's name is text too, and doesn't follow a renaming of
    // the struct.
    type.Json<&Self::Enabled>("enabled", DescriptionAttribute{"Kill switch"})
        .Json<&Self::TrackedLevels>(
            "completedLevels", TitleAttribute{"Tracked Levels"}, DescriptionAttribute{"Completed levels."})
        .Json<&Self::TrackedChapters>(
            "completedChapters", TitleAttribute{"Tracked Chapters"}, DescriptionAttribute{"Completed chapters."})
        .Attribute(Korvane::ConfigProviderAttribute{"ExternalAnalyticsProgressionEventsConfig"});
}

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
