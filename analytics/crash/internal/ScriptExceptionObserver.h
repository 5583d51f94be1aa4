#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::CrashReporting {

/// Tells of the first exception that nobody caught, or the first failed assertion, and of no later one.
class ScriptExceptionObserver {
public:
    using ScriptExceptionEvent = Event<const std::string&, const std::string&, const std::string&>;

    ScriptExceptionObserver();
    ScriptExceptionObserver(const ScriptExceptionObserver&) = delete;

    /// With type, message and stack trace. Of what comes through the log, the type is the message too.
    ScriptExceptionEvent& ScriptException() { return scriptException; }

private:
    void OnScriptException(const std::string& type, const std::string& message, const std::string& stackTrace);

    ScriptExceptionEvent scriptException;
    Subscription unhandledException;
    Subscription logMessage;
};

} // namespace KorvaneModules::CrashReporting
