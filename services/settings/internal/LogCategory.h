#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::UserSettings {

using LogCategory = KorvaneLogging::NamedLogCategory<"UserSettings">;

inline void Tell(KorvaneLogging::MessageFunction message)
{
    KorvaneLogging::Log::Info(LogCategory(), message);
}

inline void Tell(const char* message)
{
    Tell([message] { return message; });
}

} // namespace KorvaneModules::UserSettings
