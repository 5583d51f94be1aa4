#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client {

/// Marks the colliders of the ground, so that creatures can tell it from everything else that they touch.
class GroundPlane final : public Component { };

} // namespace Client
