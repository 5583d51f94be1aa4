#include "presentation/screens/PlatformAlertView.h"

#include "engine/core/Log.h"
#include "engine/device/Alert.h"

Fibers::Routine PlatformAlertView::Show(std::string title, std::string message, std::string buttonText)
{
    const Engine::Ref<Engine::Alert> alert = Engine::Alert::Show(title, message, buttonText);
    while (!alert->IsDone())
        co_yield Fibers::NextFrame;

    if (const std::optional<std::string>& pressed = alert->PressedButton())
        Engine::Log::Plain("[PlatformAlertView::AlertButtonClicked]: {}", *pressed);
    else
        Engine::Log::Plain("[PlatformAlertView::AlertButtonCancelled]");
}
