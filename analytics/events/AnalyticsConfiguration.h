#pragma once

#include <cstdint>
#include <string>

/// What the analytics service is made with.
struct AnalyticsConfiguration {
    std::string AppId;
    bool DisableEventCountLogging = false;
    /// One device in so many also sends to staging; none below 1.
    int32_t SendToStagingModulo = 0;
    /// After more than this in the background a new session begins.
    int32_t SessionRefreshIntervalMinutes = 60;
    /// Whether an error while an event is logged reaches whoever logs it.
    bool RaisesErrors = QUARLOW_DEVELOPMENT;
};

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Who sends the events.
struct ApplicationData {
    std::string AppId;
    /// The device's id.
    std::string UserId;
    int32_t UserIdHashCode = 0;
    /// In upper case.
    std::string Platform;
    std::string VersionName;
    int32_t VersionCode = 0;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
