/*
 * Holds the frog in an alert pose for a minimum time, then lets its distance from the hole decide
 * between calm and flight. Entering stores the level's services and restarts the timer, and the
 * tick needs both. The choice is merely a request to the machine, which makes the change in a
 * later update.
 */
#include "content/creatures/frog/AlertState.h"

#include "content/creatures/frog/StateMachine.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::StateMachine {

Fibers::Routine AlertState::Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices)
{
    level = levelPlayServices;
    // The same component is entered again for a later alert, so an old time would cut that wait
    // short.
    alertTimer = 0.0f;
    animator->CrossFade(alertAnimationState, crossFadeDuration);
    co_return;
}

void AlertState::Tick()
{
    alertTimer += Engine::Clock::FrameTime();
    if (alertTimer < minimumAlertDuration)
        return;
    // The radius is added to both limits. With radius 2, flee limit 1 and idle limit 3, it flees
    // under 3, calms down over 5 and stays alert in between.
    const float distance = Distance(level->Hole().WorldPosition(), GetTransform().Position());
    const float radius = level->HoleSizeProgression().CurrentRadius();
    if (distance > radius + idleAtDistanceBiggerThan)
        GetStateMachine()->SetState(idleState);
    else if (distance < radius + fleeAtDistanceLessThan)
        GetStateMachine()->SetState(fleeState);
}

void AlertState::Describe(TypeDescription<AlertState>& type)
{
    type.Is<State>()
        .Stored<&AlertState::idleState>("idleState")
        .Stored<&AlertState::fleeState>("fleeState")
        .Stored<&AlertState::minimumAlertDuration>("minimumAlertDuration")
        .Stored<&AlertState::fleeAtDistanceLessThan>("fleeAtDistanceLessThan")
        .Stored<&AlertState::idleAtDistanceBiggerThan>("idleAtDistanceBiggerThan")
        .Stored<&AlertState::animator>("animator")
        .Stored<&AlertState::alertAnimationState>("alertAnimationState")
        .Stored<&AlertState::crossFadeDuration>("crossFadeDuration");
}

} // namespace Client::StateMachine
