#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::CrashReporting {

using LogCategory = KorvaneLogging::NamedLogCategory<"CrashReporting">;

} // namespace KorvaneModules::CrashReporting

namespace KorvaneModules::CrashSdk {

using LogCategory = KorvaneLogging::NamedLogCategory<"CrashSdk">;

} // namespace KorvaneModules::CrashSdk
