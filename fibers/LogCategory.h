#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace Fibers::Logging {

using LogCategory = KorvaneModules::KorvaneLogging::NamedLogCategory<"Fibers">;

} // namespace Fibers::Logging
