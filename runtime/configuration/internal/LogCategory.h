#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::Configuration {

using LogCategory = KorvaneLogging::NamedLogCategory<"Configuration">;

} // namespace KorvaneModules::Configuration
