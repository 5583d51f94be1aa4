#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

/// What tutorials have to know of the game's views. A view "has a name" when that of its object begins with it.
class ITutorialViewQuery {
public:
    using ViewResult = Fibers::EnumeratorResult<Handle<ViewFramework::IView>>;

    virtual ~ITutorialViewQuery() = default;

    /// With the top view, whenever a view or a world comes or goes.
    virtual Event<Handle<ViewFramework::IView>>& ViewChanged() = 0;
    /// None when nothing is shown, or a world lies in front.
    virtual Handle<ViewFramework::IView> TopView() const = 0;
    /// From the back to the front.
    virtual std::vector<Handle<ViewFramework::IView>> ShownViews() const = 0;
    virtual Fibers::Routine WaitForStepViewToShowOnTop(std::string viewName, Ref<ViewResult> result) = 0;
    virtual bool IsViewNameOnTop(const std::string& viewName) const = 0;
    /// Until the frame after one in which a finger or a key went down.
    virtual Fibers::Routine WaitForAnyInput(bool ignoreInput) = 0;
};

} // namespace KorvaneModules::ViewTutorials
