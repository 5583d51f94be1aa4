/*
 * Tells the type system how the profiler's tuning is read from JSON: which key fills which field,
 * and the words that explain each one to whoever sets it.
 */
#include "analytics/profiling/LiveProfilerConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/ConfigSchema.h"

namespace KorvaneModules::LiveProfiling::Config {

using namespace ConfigSchema;

void LiveProfilerConfig::Describe(TypeDescription<LiveProfilerConfig>& type)
{
    // The key is "Enabled", not the field's name; the other three keys equal theirs. The default
    // of 5.0 below is also the field's initialiser in the header, so the two have to change
    // together to agree.
    type.Json<&LiveProfilerConfig::FeatureEnabled>("Enabled", RequiredAttribute(), DescriptionAttribute{"Kill switch"})
        .Json<&LiveProfilerConfig::EnabledForEveryNthDevice>(
            "EnabledForEveryNthDevice", RequiredAttribute(), DescriptionAttribute{"Only use a subset of all samples"})
        .Json<&LiveProfilerConfig::ReportANRErrors>("ReportANRErrors", RequiredAttribute(),
            DescriptionAttribute{"Should detect Application Not Responding Errors and send errors to crash reporter"})
        .Json<&LiveProfilerConfig::ANRThresholdSeconds>("ANRThresholdSeconds", RequiredAttribute(),
            DefaultValueAttribute(5.0f), DescriptionAttribute{"How long frame time before we send an ANR report"})
        .Attribute(Korvane::ConfigProviderAttribute{"LiveProfilerConfig"});
}

} // namespace KorvaneModules::LiveProfiling::Config
