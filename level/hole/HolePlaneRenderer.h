#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// Sits on a ground whose shader leaves out the hole, and tells the shaders where it is.
class HolePlaneRenderer final : public Component {
public:
    void UpdateGlobalHoleShaderParameters(Vector3 holePosition, float holeSize);

    static void Describe(TypeDescription<HolePlaneRenderer>& type);
};

} // namespace KorvaneModules::Quarlow
