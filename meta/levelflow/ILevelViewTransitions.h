#pragma once

#include "fibers/Routine.h"

namespace Client::ViewControllers {

/// `FadeToBlack` is the cover without the logo. Both have one colour, or the screen would flash between them.
enum class LevelTransition { Logo = 0, FadeToBlack = 1 };

/// Covers the screen while a level is built or torn down. Lives for the whole run.
class ILevelViewTransitions {
public:
    virtual ~ILevelViewTransitions() = default;

    /// The cover stays until the next `TransitionOut`, of whichever kind that is.
    virtual Fibers::Routine TransitionIn(LevelTransition transition) = 0;
    virtual Fibers::Routine TransitionOut(LevelTransition transition) = 0;
};

} // namespace Client::ViewControllers
