#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::Analytics {

/// What the live tuning says.
struct KorvaneAnalyticsConfiguration {
    int32_t SendToStagingModulo = 0;
    int32_t SessionRefreshIntervalMinutes = 60;
};

/// What the boot says.
struct KorvaneAnalyticsData {
    std::string AppId;
    bool DisableEventCountLogging = false;
};

} // namespace KorvaneModules::Analytics
