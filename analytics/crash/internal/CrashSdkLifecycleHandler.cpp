/*
 * Takes the SDK off the log when an exception is observed or the game quits, and in the first case
 * makes sure that the SDK has a report.
 */
#include "analytics/crash/internal/CrashSdkLifecycleHandler.h"

#include "analytics/crash/IScriptExceptionObserver.h"
#include "analytics/crash/internal/CrashSdkWrapper.h"
#include "engine/Application.h"

namespace KorvaneModules::CrashSdk {

CrashSdkLifecycleHandler::CrashSdkLifecycleHandler(
    CrashReporting::IScriptExceptionObserver& observer, const Ref<CrashSdkWrapper>& crashSdk)
{
    scriptException = observer.ScriptException().Subscribe(
        [crashSdk](const std::string& type, const std::string& message, const std::string& stackTrace) {
            // Unhooked first, so that what is logged from here on can't become a second report.
            crashSdk->UnhookCrashReporter();
            // Type "IOError" with message "disk full" gives "IOError: disk full". An exception
            // from the log has the same text in both, which is used once.
            crashSdk->ReportIfUnheard(type == message ? message : type + ": " + message, stackTrace);
        });
    quitting = Engine::Application::Quitting().Subscribe([crashSdk] { crashSdk->UnhookCrashReporter(); });
}

} // namespace KorvaneModules::CrashSdk
