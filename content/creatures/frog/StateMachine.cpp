/*
 * Drives the states one frame at a time. A running change or ending is stepped first and blocks
 * all else; otherwise the death condition comes before a requested change, and that before the
 * current state's tick.
 */
#include "content/creatures/frog/StateMachine.h"

#include "engine/types/TypeDescription.h"

#include <utility>

namespace Client::StateMachine {

void StateMachine::SetState(Handle<State> newState)
{
    if (enterAndExitRunner.IsTerminated() && newState != currentState)
        nextState = newState;
}

void StateMachine::Enabled()
{
    isFinished = false;
    // SetState drops requests while the runner is busy, so it is stopped before the initial state
    // is asked for.
    enterAndExitRunner.Terminate();
    SetState(initialState);
}

void StateMachine::Update()
{
    if (!levelPlayServices)
        return;
    if (!enterAndExitRunner.IsTerminated()) {
        enterAndExitRunner.Step();
        return;
    }
    if (isFinished)
        return;

    if (deathState->IsDeathConditionMet()) {
        enterAndExitRunner.Start(deathState->Finish());
        isFinished = true;
    } else if (nextState) {
        enterAndExitRunner.Start(ChangeState());
    } else {
        currentState->Tick();
    }
}

Fibers::Routine StateMachine::ChangeState()
{
    if (currentState)
        co_yield currentState->Exit();
    if (nextState) {
        nextState->SetStateMachine(*this);
        co_yield nextState->Enter(levelPlayServices);
    }
    // Clearing the request keeps the next update from starting the same change again.
    currentState = std::exchange(nextState, nullptr);
}

void StateMachine::Describe(TypeDescription<StateMachine>& type)
{
    type.Is<Component>()
        .Stored<&StateMachine::deathState>("deathState")
        .Stored<&StateMachine::initialState>("initialState");
}

} // namespace Client::StateMachine
