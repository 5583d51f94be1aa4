#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::KorvanePrefs {

using LogCategory = KorvaneLogging::NamedLogCategory<"KorvanePrefs">;

} // namespace KorvaneModules::KorvanePrefs
