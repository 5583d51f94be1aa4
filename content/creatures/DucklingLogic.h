#pragma once

#include "content/creatures/StateMachine.h"
#include "level/world/ElementComponent.h"
#include "level/world/ICollectableForHole.h"

namespace Engine {
class Animator;
class Body;
} // namespace Engine

namespace Code::Client::Quarlow {
class BirdSettings;
class HoleProximity;
} // namespace Code::Client::Quarlow

/// Hops after the nearest duck. The hole flings it up first, and gets it only by being there when it comes down.
/// It walks as a kinematic trigger and flies as a solid body.
class DucklingLogic final : public ::Code::Client::Quarlow::ElementComponent,
                            public ::Code::Client::Quarlow::ICollectableForHole {
public:
    /// Its `proximityDistance` is how near the hole frightens it.
    Engine::Handle<::Code::Client::Quarlow::HoleProximity> proximity;
    Engine::Handle<Engine::Animator> animator;
    /// Of its hops: radians per unit of the way, and height.
    float frequency = 0.0f;
    float magnitude = 0.0f;
    Engine::Handle<Engine::Body> rigidbody;
    float bounceForce = 10.0f; // units per second
    float bounceTorque = 10.0f; // radians per second, at most
    /// 0 flings it away from the hole's middle, 1 straight up.
    float upwardsBounce = 1.0f;
    float velocityThresholdForStopBouncing = 1.0f;
    /// The number of one layer that it doesn't bump into.
    int ignoreLayersForPushBack = 0;
    Engine::Ref<::Code::Client::Quarlow::BirdSettings> settings;

    int SizePoints() const override { return 1; }
    bool Collided() const { return static_cast<bool>(collided); }
    bool InHole() const;

    void Start() override;
    void Update() override;
    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(Engine::TypeDescription<DucklingLogic>& type);

private:
    Fibers::Routine IdleState();
    Fibers::Routine SeparationState();
    Fibers::Routine StartBouncingState();
    Fibers::Routine BouncingState();
    Fibers::Routine CollectState();
    Fibers::Routine FallenState();

    /// What fell in with it has kept it from rising, and the hole has gone on: it would fall for ever.
    bool IsUnderTheGround() const;
    /// Towards the duck, but never into it: what is there already strolls round it.
    Engine::Vector3 FindDestination() const;
    Fibers::Routine Walk(Engine::Vector3 target);
    /// Walls don't stop a trigger, so it looks before it goes.
    bool StaysInLevel(Engine::Vector3 target) const;
    /// The duck is so much larger that nobody sees what stands in it.
    bool IsHiddenBy(const Engine::Handle<Engine::Collider>& duck) const;
    /// Nobody else of the family is there.
    bool HasRoom(Engine::Vector3 place) const;
    void ShowFear();
    void SetMovedByPhysics(bool value);

    Engine::Handle<Engine::Collider> collided;
    bool isAfraid = false;
    ::Code::Client::Quarlow::StateMachine stateMachine;
};
