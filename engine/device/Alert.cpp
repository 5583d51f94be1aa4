#include "engine/device/Alert.h"

#include "engine/device/internal/Alerts.h"

namespace Engine {

Alert::Alert(std::string title, std::string message, std::vector<std::string> buttons)
    : title(std::move(title))
    , message(std::move(message))
    , buttons(std::move(buttons))
{
}

Ref<Alert> Alert::Show(
    std::string title, std::string message, std::string button, std::optional<std::string> secondButton)
{
    std::vector<std::string> buttons = {std::move(button)};
    if (secondButton)
        buttons.push_back(std::move(*secondButton));
    auto alert = MakeRef<Alert>(std::move(title), std::move(message), std::move(buttons));
    if (Alerts* const alerts = Alerts::Current())
        alerts->Open(alert);
    else
        alert->Dismiss();
    return alert;
}

Ref<Alert> Alert::Front()
{
    Alerts* const alerts = Alerts::Current();
    return alerts ? alerts->Front() : nullptr;
}

void Alert::SetUnattended()
{
    if (Alerts* const alerts = Alerts::Current())
        alerts->Close();
}

void Alert::Press(size_t button)
{
    if (!isOpen)
        return;
    pressedButton = buttons.at(button);
    isOpen = false;
}

} // namespace Engine
