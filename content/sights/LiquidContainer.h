#pragma once

#include "engine/core/Handle.h"
#include "engine/core/Ref.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Component.h"

namespace Engine {
class MeshDrawer;
}

class LiquidSettings;

/// The liquid in a jar: its waves rise when it is moved or turned, and calm down again. Each has a material of its own.
class LiquidContainer final : public Engine::Component {
public:
    Engine::Ref<LiquidSettings> settings;
    /// 0 is empty, 1 full.
    float fill = 0.7f;

    void Start() override;
    void Update() override;

    static void Describe(Engine::TypeDescription<LiquidContainer>& type);

private:
    Engine::Handle<Engine::MeshDrawer> drawer;
    Engine::Quaternion lastRotation;
    Engine::Vector3 lastPosition;
    float disturbance = 0.0f; // 0..1
};
