#pragma once

#include "content/creatures/StateMachine.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Component.h"

#include <optional>

/// Flutters from one thing of the level to the next and rests on each for a while. When its thing moves, it looks for
/// another at once. The hole can't take it.
class Butterfly final : public Engine::Component {
public:
    float speed = 0.0f; // units a second
    /// How far it strays to the sides, and how often on one flight.
    float noiseStrength = 0.3f;
    float noiseSpeed = 0.0f;
    /// The part of the way by which it turns to where it flies, in a second.
    float turnSpeed = 0.0f;
    /// Of the arc, in its middle.
    float flyHeight = 5.0f;
    // Of the wings, as its material's "_FlapSpeed".
    float flutterSpeedFly = 0.0f;
    float flutterSpeedRest = 0.0f;

    /// About that speed: no two beat in time.
    void SetFlutterSpeed(float flutterSpeed);

    void Enabled() override;
    void Update() override;

    static void Describe(Engine::TypeDescription<Butterfly>& type);

private:
    Code::Client::Quarlow::State::StateMethod Wandering();
    Fibers::Routine FindTargetAndFly();
    Fibers::Routine Fly(Engine::Vector3 start, Engine::Vector3 end);
    void AdjustOrientation();

    bool activate = false;
    std::optional<Engine::RayHit> target;
    Engine::Vector3 lastPosition;
    Engine::Vector3 lastColliderPos;
    std::optional<Code::Client::Quarlow::StateMachine> stateMachine;
};
