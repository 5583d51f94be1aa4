/*
 * Runs the end of the game after a crash as a routine: fetch the texts, show the dialog, quit.
 */
#include "analytics/crash/internal/ApplicationQuitter.h"

#include "engine/Application.h"
#include "presentation/screens/PlatformAlertView.h"

namespace KorvaneModules::CrashSdk {

ApplicationQuitter::ApplicationQuitter(CrashReporting::PlatformAlertViewText alertText)
    : alertText(std::move(alertText))
{
}

Fibers::Routine ApplicationQuitter::NotifyUserAndQuit() const
{
    // Lives in the coroutine frame, so the strings outlast the wait at `co_yield`.
    const CrashReporting::DisplayText texts = alertText.GetDisplayTexts();
    co_yield PlatformAlertView::Show(texts.Title, texts.Description, texts.Confirm);
    Engine::Application::Quit();
}

} // namespace KorvaneModules::CrashSdk
