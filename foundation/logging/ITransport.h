#pragma once

#include "engine/core/Handle.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::KorvaneLogging {

enum class Level : int32_t { Trace = 0, Debug = 1, Info = 2, Warning = 3, Error = 4, Fatal = 5, Off = 6 };

/// The scene object or component that a message is about, or none.
using LogContext = Engine::Handle<Engine::HandleTarget>;

/// Where log messages go.
class ITransport {
public:
    virtual ~ITransport() = default;
    virtual void Log(
        Level level, const std::string& category, const std::string& message, const LogContext& context) = 0;
};

} // namespace KorvaneModules::KorvaneLogging
