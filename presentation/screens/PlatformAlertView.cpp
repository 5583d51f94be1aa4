/*
 * Shows the system's dialog, looks at it once a frame until it is closed, and logs the outcome.
 * Both `Show` methods wait in the same helper; the one with two buttons then reports the choice.
 */
#include "presentation/screens/PlatformAlertView.h"

#include "engine/core/Log.h"
#include "engine/device/Alert.h"

namespace {

Fibers::Routine WaitUntilClosed(Engine::Ref<Engine::Alert> alert)
{
    while (!alert->IsDone())
        co_yield Fibers::NextFrame;

    if (const std::optional<std::string>& pressed = alert->PressedButton())
        Engine::Log::Plain("[PlatformAlertView::AlertButtonClicked]: {}", *pressed);
    else
        Engine::Log::Plain("[PlatformAlertView::AlertButtonCancelled]");
}

} // namespace

Fibers::Routine PlatformAlertView::Show(std::string title, std::string message, std::string buttonText)
{
    co_yield WaitUntilClosed(Engine::Alert::Show(title, message, buttonText));
}

Fibers::Routine PlatformAlertView::Show(std::string title, std::string message, std::string button0Text,
    std::string button1Text, std::function<void(int)> callback)
{
    const Engine::Ref<Engine::Alert> alert = Engine::Alert::Show(title, message, button0Text, button1Text);
    co_yield WaitUntilClosed(alert);
    // The choice is told by its text: with "No" and "Yes", pressing "Yes" gives 1, while "No"
    // gives 0, and so does a dismissal, which has no text to compare.
    if (callback)
        callback(alert->PressedButton() == button1Text ? 1 : 0);
}
