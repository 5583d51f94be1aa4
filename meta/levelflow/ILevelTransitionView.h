#pragma once

#include "meta/levelflow/ILevelViewTransitions.h"
#include "presentation/screens/IView.h"

namespace Client::ViewControllers {

/// What covers the screen while a level is built or torn down. The view outlives its routines.
class ILevelTransitionView : public virtual KorvaneModules::ViewFramework::IView {
public:
    /// Ends when the cover is on the screen.
    virtual Fibers::Routine TransitionIn(LevelTransition transition) = 0;
    /// Ends when nothing of it is left.
    virtual Fibers::Routine TransitionOut(LevelTransition transition) = 0;
};

} // namespace Client::ViewControllers
