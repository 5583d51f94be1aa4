#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// Gives its mesh drawer the inner wall of the hole, seen from inside.
class TubeMeshGenerator final : public Component {
public:
    /// Downwards.
    float height = 1.0f;
    int segments = 32;
    /// A little more than 1 hides the wall's upper edge below the ground.
    float tubeRadiusMultiplier = 1.1f;

    void Generate(float diameter);

    static void Describe(TypeDescription<TubeMeshGenerator>& type);
};

} // namespace KorvaneModules::Quarlow
