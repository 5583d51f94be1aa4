#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::CloudSynchronization {

using LogCategory = KorvaneLogging::NamedLogCategory<"CloudSynchronization">;

} // namespace KorvaneModules::CloudSynchronization

namespace KorvaneModules::UserSynchronization {

using LogCategory = KorvaneLogging::NamedLogCategory<"UserSynchronization">;

} // namespace KorvaneModules::UserSynchronization
