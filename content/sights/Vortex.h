#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

/// The funnel of a whirlpool: tells its material where the tip is, which trails behind when the vortex moves.
class Vortex final : public Engine::Component {
public:
    /// Leaves its parent at the start, and is destroyed with the vortex. Without one the tip is the vortex's own place.
    Engine::Handle<Engine::Transform> endPoint;
    /// The part of the way that the tip makes up in a second.
    float funnelFollowSpeed = 1.0f;
    /// From where the tip comes to rest to the vortex.
    Engine::Vector3 funnelOffset = {0.0f, -1.0f, 0.0f};

    void Start() override;
    void Update() override;
    void Destroyed() override;

    static void Describe(Engine::TypeDescription<Vortex>& type);
};
