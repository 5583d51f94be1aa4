#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::TimeTracking {

using LogCategory = KorvaneLogging::NamedLogCategory<"TimeTracking">;

} // namespace KorvaneModules::TimeTracking
