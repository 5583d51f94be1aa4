#pragma once

#include "analytics/crash/PlatformAlertViewText.h"
#include "fibers/Routine.h"

namespace KorvaneModules::CrashSdk {

class ApplicationQuitter {
public:
    explicit ApplicationQuitter(CrashReporting::PlatformAlertViewText alertText);

    /// Shows the crash dialog, and quits when it is closed.
    Fibers::Routine NotifyUserAndQuit() const;

private:
    CrashReporting::PlatformAlertViewText alertText;
};

} // namespace KorvaneModules::CrashSdk
