#pragma once

#include "analytics/crash/IScriptExceptionObserver.h"

#include <string>

namespace KorvaneModules::CrashReporting {

/// Listens to the engine's log, and to what escapes even its guard.
class ScriptExceptionObserver final : public IScriptExceptionObserver {
public:
    ScriptExceptionObserver();
    ScriptExceptionObserver(const ScriptExceptionObserver&) = delete;

    ScriptExceptionEvent& ScriptException() override { return scriptException; }

private:
    void OnScriptException(const std::string& type, const std::string& message, const std::string& stackTrace);

    ScriptExceptionEvent scriptException;
    Subscription unhandledException;
    Subscription logMessage;
};

} // namespace KorvaneModules::CrashReporting
