#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::KorvaneAndroidPlayer {
using LogCategory = KorvaneLogging::NamedLogCategory<"KorvaneAndroidPlayer">;
}

namespace KorvaneModules::ActivityPlugin {
using LogCategory = KorvaneLogging::NamedLogCategory<"ActivityPlugin">;
}

namespace KorvaneModules::DeviceUtils::Logging {
using LogCategory = KorvaneLogging::NamedLogCategory<"DeviceUtils">;
}
