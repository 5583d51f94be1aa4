#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::CrashReporting {

/// Tells of the first exception that nobody caught, or the first failed assertion, and of no later one.
class IScriptExceptionObserver {
public:
    using ScriptExceptionEvent = Event<const std::string&, const std::string&, const std::string&>;

    virtual ~IScriptExceptionObserver() = default;

    /// With type, message and stack trace. Of what comes through the log, the type is the message too.
    virtual ScriptExceptionEvent& ScriptException() = 0;
};

} // namespace KorvaneModules::CrashReporting
