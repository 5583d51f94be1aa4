#pragma once

#include "engine/scene/Component.h"

namespace CLient::Quarlow::VisualObjects {

/// Turns and scales a piece of scenery by chance when it starts, so that no two look the same.
class SimpleRandomYRotator final : public Engine::Component {
public:
    // Degrees.
    float minEulerOnY = 0.0f;
    float maxEulerOnY = 0.0f;
    // Parts of its size that are added; 0 keeps it.
    float minScaleValue = 0.0f;
    float maxScaleValue = 0.0f;

    void Start() override;

    static void Describe(Engine::TypeDescription<SimpleRandomYRotator>& type);
};

} // namespace CLient::Quarlow::VisualObjects
