#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace Engine {

/// The sun of the layers in its mask: shines along its +z. Of several on one layer the one with the fewest layers
/// counts, then the first enabled one.
class Light final : public Component {
public:
    Color color = Color::White;
    float intensity = 1.0f;
    uint32_t layerMask = ~0u;
    /// 0: no shadows, 1: as dark as the sky's light leaves them.
    float shadowStrength = 0.0f;
    /// Light from the sky above and from the ground below, for what the sun doesn't reach.
    Color skyColor = {0.55f, 0.62f, 0.75f, 1.0f};
    Color groundColor = {0.45f, 0.42f, 0.38f, 1.0f};

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Light>& type);
};

} // namespace Engine
