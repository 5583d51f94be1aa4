#pragma once

#include "fibers/Routine.h"

#include <functional>
#include <string>

/// The system's own dialog, for when the game's views can't be relied on.
class PlatformAlertView {
public:
    /// Ends when the player has pressed the button or dismissed the dialog.
    static Fibers::Routine Show(std::string title, std::string message, std::string buttonText);
    /// The same with two buttons. `callback` may be empty; it gets 1 for a button with the second one's text, and 0 for
    /// the first and for dismissal.
    static Fibers::Routine Show(std::string title, std::string message, std::string button0Text,
        std::string button1Text, std::function<void(int)> callback);
};
