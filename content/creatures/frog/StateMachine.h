#pragma once

#include "content/creatures/frog/State.h"
#include "fibers/Fiber.h"

namespace Client::StateMachine {

/// A machine whose states are components, wired in the template; the frog's. Other creatures have one whose states
/// are routines. It rests until it has the level's services, and begins anew whenever it is enabled.
class StateMachine final : public Component {
public:
    Handle<DeathState> deathState;
    Handle<State> initialState;

    void Initalize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> value) { levelPlayServices = std::move(value); }
    /// Dropped while a change is under way, and when that state is the current one.
    void SetState(Handle<State> newState);
    /// Until the next one has been entered.
    const Handle<State>& CurrentState() const { return currentState; }
    /// The death state has taken over.
    bool IsFinished() const { return isFinished; }

    void Enabled() override;
    void Update() override;

    static void Describe(TypeDescription<StateMachine>& type);

private:
    Fibers::Routine ChangeState();

    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    Handle<State> currentState;
    Handle<State> nextState;
    bool isFinished = false;
    Fibers::Fiber enterAndExitRunner{Fibers::FiberBucket::Manual};
};

} // namespace Client::StateMachine
