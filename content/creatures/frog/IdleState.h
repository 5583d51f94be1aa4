#pragma once

#include "content/creatures/frog/State.h"

#include <string>

namespace Engine {
class Animator;
}

namespace Client::StateMachine {

/// Sits until the hole comes near.
class IdleState final : public State {
public:
    Handle<State> nextState;
    /// Near is this and the hole's whole diameter, from its middle.
    float minRequiredDistance = 0.0f;
    Handle<Engine::Animator> animator;
    std::string idleAnimationState;
    /// As a part of the pose's length.
    float crossFadeDuration = 0.0f;

    Fibers::Routine Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) override;
    Fibers::Routine Exit() override { co_return; }
    void Tick() override;

    static void Describe(TypeDescription<IdleState>& type);

private:
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> level;
};

} // namespace Client::StateMachine
