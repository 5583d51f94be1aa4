#pragma once

#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

/// Turns steadily, also while the game's time stands still.
class ConstantRotation final : public Engine::Component {
public:
    Engine::Vector3 rotation; // degrees per second

    void Update() override;

    static void Describe(Engine::TypeDescription<ConstantRotation>& type);
};
