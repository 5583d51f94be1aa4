#pragma once

#include "engine/scene/Component.h"

/// Draws the bodies round it in, clockwise, and near its middle down. What still rests as scenery doesn't feel it.
/// Nothing here brakes: a body circles calmly only when it has a damping of its own.
class VortexSuction final : public Engine::Component {
public:
    float radius = 5.0f;
    // Accelerations.
    float spinForce = 10.0f;
    float inwardForce = 20.0f;
    float downwardForce = 15.0f; // in the middle
    /// Turns each body round itself; the lighter, the faster.
    float torqueForce = 0.5f;

    void Step() override;

    static void Describe(Engine::TypeDescription<VortexSuction>& type);
};
