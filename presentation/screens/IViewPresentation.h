#pragma once

#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

namespace KorvaneModules::ViewFramework {

/// Shows views for those who don't wait for their animations.
class IViewPresentation {
public:
    virtual ~IViewPresentation() = default;

    virtual void ShowView(Handle<IView> view) = 0;
    virtual void CloseAndDestroyView(Handle<IView> view, bool animate) = 0;
    /// Ends when none is coming or going.
    virtual Fibers::Routine WaitForAnimatingViews() = 0;
};

} // namespace KorvaneModules::ViewFramework
