/*
 * Joins two sources, the exceptions reported by the guard and the engine's log, into one event
 * that is raised once, for whichever comes first.
 */
#include "analytics/crash/internal/ScriptExceptionObserver.h"

#include "analytics/crash/internal/LogCategory.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "foundation/logging/Log.h"

namespace KorvaneModules::CrashReporting {

ScriptExceptionObserver::ScriptExceptionObserver()
{
    unhandledException = Engine::Guard::UnhandledException().Subscribe([this](const Engine::ExceptionReport& report) {
        OnScriptException(report.typeName, report.message, report.stack.Text());
    });
    logMessage = Engine::Log::Written().Subscribe([this](const Engine::LogMessage& line) {
        // A log line has no separate type, so its text is passed as both type and message;
        // CrashSdkLifecycleHandler relies on the two being equal.
        if (line.kind == Engine::LogKind::Exception || line.kind == Engine::LogKind::Assertion)
            OnScriptException(line.text, line.text, line.stack.Text());
    });
}

void ScriptExceptionObserver::OnScriptException(
    const std::string& type, const std::string& message, const std::string& stackTrace)
{
    KorvaneLogging::Log::Info(LogCategory::Instance(), [] { return "ScriptExceptionObserver/OnScriptException"; });
    // Both are cancelled before the event is raised, because its handlers write to the log
    // themselves and an exception logged there would lead back here.
    unhandledException.Cancel();
    logMessage.Cancel();
    scriptException.Raise(type, message, stackTrace);
}

} // namespace KorvaneModules::CrashReporting
