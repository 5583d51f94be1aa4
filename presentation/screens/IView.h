#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::ViewFramework {

/// Something that the view presenter can show: a component on the root of a canvas, held as a `Handle`. An interface
/// of a view derives from this one virtually, as `CanvasView` does.
class IView {
public:
    virtual ~IView() = default;

    /// The root of the view.
    virtual SceneObject& ViewObject() const = 0;
};

} // namespace KorvaneModules::ViewFramework
