#pragma once

#include "foundation/logging/Log.h"

namespace KorvaneModules::UserSettings {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "UserSettings"; }
};

inline void Tell(KorvaneLogging::MessageFunction message)
{
    KorvaneLogging::Log::Info(LogCategory(), message);
}

inline void Tell(const char* message)
{
    Tell([message] { return message; });
}

} // namespace KorvaneModules::UserSettings
