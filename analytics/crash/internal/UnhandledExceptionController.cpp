/*
 * Brings the game to its end after an unhandled exception: it stops game time, deals with the
 * attachment, then shows the crash dialog and quits. The observer's event runs
 * HandleScriptException, which does the first two steps within the call and leaves the dialog to a
 * fiber, since that has to wait for the user.
 */
#include "analytics/crash/internal/UnhandledExceptionController.h"

#include "analytics/crash/ICrashSdk.h"
#include "analytics/crash/IScriptExceptionObserver.h"
#include "analytics/crash/internal/CrashAttachmentsService.h"
#include "analytics/crash/internal/LogCategory.h"
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "foundation/logging/Log.h"

namespace KorvaneModules::CrashSdk {

UnhandledExceptionController::UnhandledExceptionController(CrashReporting::IScriptExceptionObserver& observer,
    ApplicationQuitter quitter, Ref<CrashAttachments::CrashAttachmentsService> crashAttachments,
    Ref<ICrashSdk> crashSdk)
    : quitter(std::move(quitter))
    , crashAttachments(std::move(crashAttachments))
    , crashSdk(std::move(crashSdk))
    , scriptException(observer.ScriptException().Subscribe([this](const auto&...) { HandleScriptException(); }))
{
}

void UnhandledExceptionController::HandleScriptException()
{
    KorvaneLogging::Log::Debug(
        CrashSdk::LogCategory::Instance(), [] { return "Unhandled exception detected. Starting crash procedure."; });
    // Cancelled before the other steps, so that an exception raised by one of them doesn't start
    // the procedure again.
    scriptException.Cancel();
    Engine::Log::Error("The game crashed: unhandled exception detected. Starting crash procedure.");
    // What is left of the game must not go on to start, win or lose a level behind the dialog.
    Engine::Clock::SetTimeScale(0.0f);
    // The attachment is optional. Whatever is thrown here ends in a warning, since otherwise the
    // line that starts the dialog wouldn't be reached.
    try {
        crashAttachments->ProcessAndUploadAttachments();
    } catch (...) {
        Engine::Log::Warning(
            "The crash has no attachment: {}", Engine::Guard::Describe(std::current_exception()).message);
    }
    quitFiber.Start(Quit());
}

Fibers::Routine UnhandledExceptionController::Quit()
{
    // The two messages enclose the wait: a session that has only this one didn't get past the
    // dialog.
    crashSdk->LogMessage("Notifying user about crash", MessageType::Info, std::nullopt);
    co_yield quitter.NotifyUserAndQuit();
    crashSdk->LogMessage("User closed crash dialog", MessageType::Info, std::nullopt);
}

} // namespace KorvaneModules::CrashSdk
