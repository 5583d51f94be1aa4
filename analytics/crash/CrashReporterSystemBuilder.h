#pragma once

#include "analytics/crash/PlatformAlertViewText.h"

#include <string_view>

/// Crash reporting, which starts before every other system and lasts as long as the scene.
class CrashReporterSystemBuilder {
public:
    /// What the process ends with after a crash.
    static constexpr int CrashExitCode = 70;

    /// From here on the first exception that nobody catches shows the crash dialog and closes the game. The two ids
    /// name the game in reports that leave the device; none do so far.
    static void PreBootBuild(KorvaneModules::CrashReporting::PlatformAlertViewText alertText, std::string_view gameId,
        std::string_view appId);

    /// Since the last `PreBootBuild`; still known when the application has gone.
    static bool HasCrashed();
};
