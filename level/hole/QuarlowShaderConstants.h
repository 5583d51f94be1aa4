#pragma once

#include "foundation/EngineNames.h"

namespace Code::Client::Quarlow::Shaders {

/// Values that all shaders of a level see.
class QuarlowShaderConstants {
public:
    /// The id of the property.
    static int HoleCenterAndRadius();
    static void SetHoleCenterAndRadius(Vector3 center, float radius);
};

} // namespace Code::Client::Quarlow::Shaders
