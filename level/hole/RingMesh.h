#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Mesh;
}

namespace KorvaneModules::Quarlow {

/// Gives its mesh drawer a flat ring. The texture's y runs once round it; its material has to draw both sides.
class RingMesh final : public Component {
public:
    /// 6 to 360
    int segments = 64;
    /// How far the ring reaches inwards over its inner edge.
    float addToInnerCircle = 0.01f;

    /// Fills the same mesh each time.
    void UpdateSize(float innerDiameter, float thickness, float offsetOutward);
    /// The last one, with what reaches inwards.
    float Thickness() const { return totalThickness; }

    static void Describe(TypeDescription<RingMesh>& type);

private:
    Ref<Engine::Mesh> mesh;
    float totalThickness = 0.0f;
};

} // namespace KorvaneModules::Quarlow
