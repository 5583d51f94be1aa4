#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::RuntimeTools {

using LogCategory = KorvaneLogging::NamedLogCategory<"RuntimeTools">;

} // namespace KorvaneModules::RuntimeTools
