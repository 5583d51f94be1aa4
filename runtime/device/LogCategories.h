#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::KorvaneAndroidPlayer {

/// The only category that another can replace.
class LogCategory {
public:
    static const KorvaneLogging::ILogCategory& Instance() { return *instance; }
    /// `category` has to outlive whatever is logged.
    static void SetInstance(const KorvaneLogging::ILogCategory& category) { instance = &category; }

private:
    static inline const KorvaneLogging::ILogCategory* instance =
        &KorvaneLogging::NamedLogCategory<"KorvaneAndroidPlayer">::Instance();
};

} // namespace KorvaneModules::KorvaneAndroidPlayer

namespace KorvaneModules::ActivityPlugin {
using LogCategory = KorvaneLogging::NamedLogCategory<"ActivityPlugin">;
}

namespace KorvaneModules::DeviceUtils::Logging {
using LogCategory = KorvaneLogging::NamedLogCategory<"DeviceUtils">;
}
