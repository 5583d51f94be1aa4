#pragma once

#include "analytics/crash/PlatformAlertViewText.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CrashReporting {
class ScriptExceptionObserver;
}

namespace KorvaneModules::CrashSdk {

/// Ends the game in order after an exception: stops its time, tells the player, and quits when the dialog is closed.
class UnhandledExceptionController {
public:
    UnhandledExceptionController(
        CrashReporting::ScriptExceptionObserver& observer, CrashReporting::PlatformAlertViewText alertText);
    UnhandledExceptionController(const UnhandledExceptionController&) = delete;

private:
    void HandleScriptException();

    CrashReporting::PlatformAlertViewText alertText;
    Subscription scriptException;
};

} // namespace KorvaneModules::CrashSdk
