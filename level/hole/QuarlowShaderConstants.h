#pragma once

#include "foundation/EngineNames.h"

namespace Code::Client::Quarlow::Shaders {

/// Values that all shaders of a level see.
class QuarlowShaderConstants {
public:
    static void SetHoleCenterAndRadius(Vector3 center, float radius);
};

} // namespace Code::Client::Quarlow::Shaders
