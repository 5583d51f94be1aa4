/*
 * Keeps the open alerts as a stack and lets the last opened one take the touches and keys. Drawing
 * and input start from `FrontShown`, which first drops the alerts that are done, so an answered
 * alert gives way to the one below it at the next call.
 */
#include "engine/device/internal/Alerts.h"

namespace Engine {

namespace {

Alerts* currentAlerts = nullptr;

} // namespace

Alerts::Alerts()
{
    currentAlerts = this;
}

Alerts::~Alerts()
{
    Close();
    currentAlerts = nullptr;
}

Alerts* Alerts::Current()
{
    return currentAlerts;
}

void Alerts::Open(const Ref<Alert>& alert)
{
    // After `Close` a new alert is dismissed at once. An alert needs at least one button, since
    // its last one starts out highlighted: index 1 of two.
    if (isClosed)
        alert->Dismiss();
    else
        open.push_back({alert, alert->Buttons().size() - 1});
}

Alerts::Shown* Alerts::FrontShown()
{
    // The pointer given back holds only until `open` changes.
    std::erase_if(open, [](const Shown& shown) { return shown.alert->IsDone(); });
    return open.empty() ? nullptr : &open.back();
}

Ref<Alert> Alerts::Front()
{
    const Shown* const front = FrontShown();
    return front ? front->alert : nullptr;
}

void Alerts::Close()
{
    // Set before the loop: an alert opened by a dismissal is then dismissed too, instead of
    // growing `open` under the loop.
    isClosed = true;
    for (const Shown& shown : open)
        shown.alert->Dismiss();
}

AlertBoard::Picture Alerts::Draw()
{
    const Shown* const front = FrontShown();
    return front ? AlertBoard(*front->alert).Draw(front->highlighted, front->pressed) : AlertBoard::Picture();
}

void Alerts::Touch(const FingerNotice& notice)
{
    Shown* const front = FrontShown();
    if (!front || notice.change == FingerChange::Moved)
        return;
    // While one finger presses a button, other fingers are ignored.
    if (front->pressed && notice.finger.id != front->pressingFinger)
        return;

    const std::optional<size_t> button = AlertBoard(*front->alert).ButtonAt(notice.finger.position);
    if (notice.change == FingerChange::Down) {
        front->pressed = button;
        front->pressingFinger = notice.finger.id;
        return;
    }
    // A release answers on the button where the press began; sliding off it or a cancelled touch
    // answers nothing.
    if (button && button == front->pressed && !notice.finger.cancelled)
        front->alert->Press(*button);
    front->pressed.reset();
}

void Alerts::KeyDown(Key key)
{
    Shown* const front = FrontShown();
    if (!front)
        return;
    const size_t count = front->alert->Buttons().size();
    if (key == Key::Enter || key == Key::Space)
        front->alert->Press(front->highlighted);
    else if (key == Key::Escape)
        front->alert->Dismiss();
    else if (key == Key::Left)
        front->highlighted = 0;
    else if (key == Key::Right)
        front->highlighted = count - 1;
    else if (key == Key::Tab)
        front->highlighted = (front->highlighted + 1) % count;
}

} // namespace Engine
