#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

class LiquidSettings;

/// Tells all shaders where the light comes from that gleams on liquids.
class WorldEffects final : public Engine::Component {
public:
    Engine::Ref<LiquidSettings> settings;

    void Apply() const;
    /// Of length 1. The yaw runs from +x towards +z, the pitch upwards.
    static Engine::Vector3 GetDirection(float yawDeg, float pitchDeg);

    void Start() override { Apply(); }

    static void Describe(Engine::TypeDescription<WorldEffects>& type);
};
