#include "analytics/profiling/LiveProfilerConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::LiveProfiling::Config {

void LiveProfilerConfig::Describe(TypeDescription<LiveProfilerConfig>& type)
{
    type.Json<&LiveProfilerConfig::FeatureEnabled>("Enabled")
        .Json<&LiveProfilerConfig::EnabledForEveryNthDevice>("EnabledForEveryNthDevice")
        .Json<&LiveProfilerConfig::ReportANRErrors>("ReportANRErrors")
        .Json<&LiveProfilerConfig::ANRThresholdSeconds>("ANRThresholdSeconds")
        .Attribute(Korvane::ConfigProviderAttribute{"LiveProfilerConfig"});
}

} // namespace KorvaneModules::LiveProfiling::Config
