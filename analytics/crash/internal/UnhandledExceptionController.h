#pragma once

#include "analytics/crash/internal/ApplicationQuitter.h"
#include "analytics/crash/internal/CrashProofFiber.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CrashReporting {
class IScriptExceptionObserver;
}

namespace KorvaneModules::CrashSdk {

class ICrashSdk;
namespace CrashAttachments {
class CrashAttachmentsService;
}

/// Ends the game in order after an exception: stops its time, sends the attachment, tells the player, and quits when
/// the dialog is closed.
class UnhandledExceptionController {
public:
    UnhandledExceptionController(CrashReporting::IScriptExceptionObserver& observer, ApplicationQuitter quitter,
        Ref<CrashAttachments::CrashAttachmentsService> crashAttachments, Ref<ICrashSdk> crashSdk);
    UnhandledExceptionController(const UnhandledExceptionController&) = delete;

private:
    void HandleScriptException();
    Fibers::Routine Quit();

    const ApplicationQuitter quitter;
    const Ref<CrashAttachments::CrashAttachmentsService> crashAttachments;
    const Ref<ICrashSdk> crashSdk;
    CrashProofFiber quitFiber;
    Subscription scriptException;
};

} // namespace KorvaneModules::CrashSdk
