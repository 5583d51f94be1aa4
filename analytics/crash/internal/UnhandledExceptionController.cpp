#include "analytics/crash/internal/UnhandledExceptionController.h"

#include "analytics/crash/internal/ScriptExceptionObserver.h"
#include "engine/Application.h"
#include "engine/core/Log.h"
#include "fibers/Fiber.h"
#include "presentation/screens/PlatformAlertView.h"

namespace KorvaneModules::CrashSdk {

using namespace CrashReporting;
using Fibers::Fiber;

namespace {

Fibers::Routine NotifyUserAndQuit(DisplayText texts)
{
    co_yield PlatformAlertView::Show(texts.Title, texts.Description, texts.Confirm);
    Engine::Application::Quit();
}

/// Not left to the scheduler: a fiber that fails again in every frame would keep it from ever coming to this one.
void StepEveryFrame(const Ref<Fiber>& fiber)
{
    fiber->Step();
    if (!fiber->IsTerminated())
        Engine::Application::AtEndOfFrame([fiber] { StepEveryFrame(fiber); });
}

} // namespace

UnhandledExceptionController::UnhandledExceptionController(
    ScriptExceptionObserver& observer, PlatformAlertViewText alertText)
    : alertText(std::move(alertText))
    , scriptException(observer.ScriptException().Subscribe([this](const auto&...) { HandleScriptException(); }))
{
}

void UnhandledExceptionController::HandleScriptException()
{
    scriptException.Cancel();
    Engine::Log::Error("The game crashed: unhandled exception detected. Starting crash procedure.");
    // What is left of the game must not go on to start, win or lose a level behind the dialog.
    Engine::Clock::SetTimeScale(0.0f);
    StepEveryFrame(MakeRef<Fiber>(NotifyUserAndQuit(alertText.GetDisplayTexts()), Fibers::FiberBucket::Manual));
}

} // namespace KorvaneModules::CrashSdk
