#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::NSMainBundle {

/// For platforms that ship the application itself as a bundle.
using LogCategory = KorvaneLogging::NamedLogCategory<"NSMainBundle">;

} // namespace KorvaneModules::NSMainBundle
