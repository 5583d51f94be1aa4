#pragma once

#include "fibers/Routine.h"

#include <string>

/// The system's own dialog, for when the game's views can't be relied on.
class PlatformAlertView {
public:
    /// Ends when the player has pressed the button or dismissed the dialog.
    static Fibers::Routine Show(std::string title, std::string message, std::string buttonText);
};
