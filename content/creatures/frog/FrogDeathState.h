#pragma once

#include "content/creatures/frog/State.h"

#include <string>

namespace Engine {
class Animator;
}

namespace Client::StateMachine {

class FleeState;
class StateMachineObject;

/// The only way to catch a frog: be where it comes down. It then dives in head first.
class FrogDeathState final : public DeathState {
public:
    Handle<StateMachineObject> holeObject;
    Handle<StateMachine> stateMachine;
    Handle<FleeState> fleeState;
    /// 0..1: the part of a leap in which it is safe.
    float allowDeathAboveFleeProgress = 0.0f;
    /// How far inside the hole's edge it has to be.
    float negativeDistanceToRadiusCheck = 0.0f;
    float pullToHoleCenterDuration = 0.0f; // seconds
    float dropIntoHoleSpeed = 0.0f; // units per second
    float rotateTowardNintyDegreesDuration = 0.0f; // seconds
    Handle<Engine::Collider> frogCollider;
    Handle<Transform> rotationPivot;

    // Files may hold these; it keeps the pose of its leap.
    Handle<Engine::Animator> animator;
    std::string pulledIntoHoleAnimationState;
    float crossFadeDuration = 0.0f;

    bool IsDeathConditionMet() const override;
    Fibers::Routine Finish() override;

    static void Describe(TypeDescription<FrogDeathState>& type);
};

} // namespace Client::StateMachine
