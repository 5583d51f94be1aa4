#pragma once

#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

using LogCategory = KorvaneLogging::NamedLogCategory<"KorvaneAnalytics">;

} // namespace KorvaneModules::KorvaneAnalyticsModule
