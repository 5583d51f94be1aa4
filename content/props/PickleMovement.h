#pragma once

#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

/// Drifts round its place and sways, each one in its own rhythm.
class PickleMovement final : public Engine::Component {
public:
    float speed = 0.5f;
    float driftStrength = 0.5f; // units
    float freq = 0.0f; // of the swaying
    float mag = 0.0f; // degrees

    void Start() override;
    void Update() override;

    static void Describe(Engine::TypeDescription<PickleMovement>& type);

private:
    Engine::Vector3 basePosition;
    Engine::Vector3 offset; // in the rhythm, by axis
};
