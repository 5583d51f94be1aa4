/*
 * Decides from a local switch, the tuning and a hash of the device's id whether profiling is on.
 */
#pragma once

#include "analytics/profiling/LiveProfilerConfig.h"
#include "analytics/transport/TextHashCode.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

namespace KorvaneModules::LiveProfiling {

using ProfilerConfigGetter = PuzzleGames::Configuration::IConfigGetter<Config::LiveProfilerConfig>;

/// Whether this device is among those that profile, by the tuning of this moment.
struct LiveProfilerEnabler {
    Ref<ProfilerConfigGetter> configGetter;
    int32_t deviceIdHashCode = 0;
    bool ForceEnable = false;

    bool IsEnabled() const
    {
        // Forcing goes before the tuning, so it also overrides a FeatureEnabled that is off, and
        // the config isn't even fetched.
        if (ForceEnable)
            return true;
        const Ref<Config::LiveProfilerConfig> config = configGetter->Get();
        // The test for 0 has to stay before the grouping, so that GroupOfHash isn't called with 0
        // groups.
        return config->FeatureEnabled && config->EnabledForEveryNthDevice != 0
            && KorvaneModules::Analytics::GroupOfHash(deviceIdHashCode, config->EnabledForEveryNthDevice) == 0;
    }
};

} // namespace KorvaneModules::LiveProfiling
