#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Ref.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

/// A message of the system with one or two buttons. The layer draws it by itself over everything, so it needs no
/// scene and no content. Frames go on below it, but all touches and keys are the alert's. Main thread only.
class Alert final : public Awaitable {
public:
    /// The buttons from left to right. The alert is dismissed at once when nothing can be shown, and when the
    /// application ends. Of several the latest is shown first.
    static Ref<Alert> Show(std::string title, std::string message, std::string button,
        std::optional<std::string> secondButton = std::nullopt);
    /// The one that the player sees; none while none is open.
    static Ref<Alert> Front();
    /// For a run that nobody watches and nobody can answer: from now on nothing can be shown.
    static void SetUnattended();

    /// Use `Show`.
    Alert(std::string title, std::string message, std::vector<std::string> buttons);

    const std::string& Title() const { return title; }
    const std::string& Message() const { return message; }
    const std::vector<std::string>& Buttons() const { return buttons; }

    /// A button was pressed, or it was dismissed.
    bool IsDone() const override { return !isOpen; }
    /// Its text; none while the alert is open and after it was dismissed.
    const std::optional<std::string>& PressedButton() const { return pressedButton; }

    // What the player does, or a test. The first answer stays.
    void Press(size_t button);
    void Dismiss() { isOpen = false; }

private:
    std::string title;
    std::string message;
    std::vector<std::string> buttons;
    bool isOpen = true;
    std::optional<std::string> pressedButton;
};

} // namespace Engine
