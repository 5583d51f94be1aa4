#pragma once

#include "fibers/Routine.h"

namespace ScreenManagement {

/// What fills the whole display for a while: the boot, the main screen, an attempt at a level.
class IScreen {
public:
    virtual ~IScreen() = default;

    virtual void Entered() = 0;
    virtual void Exited() = 0;
};

/// What the player sees while one screen takes the place of another.
class IScreenTransition {
public:
    virtual ~IScreenTransition() = default;

    /// Covers the old screen.
    virtual Fibers::Routine In() = 0;
    /// Uncovers the new one.
    virtual Fibers::Routine Out() = 0;
};

} // namespace ScreenManagement
