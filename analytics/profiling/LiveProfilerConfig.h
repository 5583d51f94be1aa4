#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::LiveProfiling::Config {

struct LiveProfilerConfig {
    /// Of the profiler and of the ANR detector.
    bool FeatureEnabled = false;
    /// 0: for none.
    int32_t EnabledForEveryNthDevice = 0;
    bool ReportANRErrors = true;
    float ANRThresholdSeconds = 5.0f;

    static void Describe(TypeDescription<LiveProfilerConfig>& type);
};

} // namespace KorvaneModules::LiveProfiling::Config
