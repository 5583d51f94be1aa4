#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneUI {

class LayoutUtility {
public:
    /// All sizes on and below the object are final on return.
    static void ForceUpdateLayout(SceneObject& root);
    /// How many ancestors it has.
    static int GetTransformDepth(const Transform& transform);
};

} // namespace KorvaneModules::KorvaneUI
