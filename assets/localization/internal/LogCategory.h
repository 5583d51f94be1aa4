#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::Localization {

using LogCategory = KorvaneLogging::NamedLogCategory<"Localization">;

} // namespace KorvaneModules::Localization
