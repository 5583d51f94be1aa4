#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

/// Jumps off what it hits with more than its own speed.
class ExtraBounce final : public Engine::Component {
public:
    /// 1 = default physics. 2 = double the bounce energy added by script.
    float extraBounceMultiplier = 1.5f;
    /// Absolute cap on added speed along the contact normal (m/s).
    float maxExtraSpeed = 8.0f;
    /// Only boost when hitting layers in this mask (e.g. ground).
    uint32_t boostAgainst = ~0u;
    /// Ignore glancing hits below this approach speed (m/s).
    float minApproachSpeed = 0.5f;

    void ContactBegan(const Engine::Contact& contact) override;

    static void Describe(Engine::TypeDescription<ExtraBounce>& type);
};
