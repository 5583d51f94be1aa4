#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::CrashReporting {
class IScriptExceptionObserver;
}

namespace KorvaneModules::CrashSdk {

class CrashSdkWrapper;

/// Sees to it that the SDK reports one exception of a run, the one that ends it: it hears the log until then, or until
/// the game quits.
class CrashSdkLifecycleHandler {
public:
    CrashSdkLifecycleHandler(CrashReporting::IScriptExceptionObserver& observer, const Ref<CrashSdkWrapper>& crashSdk);

private:
    Subscription scriptException;
    Subscription quitting;
};

} // namespace KorvaneModules::CrashSdk
