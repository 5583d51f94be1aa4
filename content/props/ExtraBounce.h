#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

/// Jumps off what it hits with more than its own speed.
class ExtraBounce final : public Engine::Component {
public:
    /// 1: nothing is added; 2: as much again as it came with.
    float extraBounceMultiplier = 1.5f;
    /// At most so much is added.
    float maxExtraSpeed = 8.0f;
    /// Layers that it jumps off.
    uint32_t boostAgainst = ~0u;
    /// Slower hits count as touching.
    float minApproachSpeed = 0.5f;

    void ContactBegan(const Engine::Contact& contact) override;

    static void Describe(Engine::TypeDescription<ExtraBounce>& type);
};
