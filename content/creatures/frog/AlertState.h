#pragma once

#include "content/creatures/frog/State.h"

#include <string>

namespace Engine {
class Animator;
}

namespace Client::StateMachine {

/// Watches the hole: flees when it comes nearer still, and calms down when it goes.
class AlertState final : public State {
public:
    Handle<State> idleState;
    Handle<State> fleeState;
    /// Seconds in which it does neither.
    float minimumAlertDuration = 0.0f;
    /// Both from the hole's edge.
    float fleeAtDistanceLessThan = 0.0f;
    float idleAtDistanceBiggerThan = 0.0f;
    Handle<Engine::Animator> animator;
    std::string alertAnimationState;
    /// As a part of the pose's length.
    float crossFadeDuration = 0.0f;

    Fibers::Routine Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) override;
    Fibers::Routine Exit() override { co_return; }
    void Tick() override;

    static void Describe(TypeDescription<AlertState>& type);

private:
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> level;
    float alertTimer = 0.0f;
};

} // namespace Client::StateMachine
