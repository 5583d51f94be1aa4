/*
 * Plays the idle pose and, each tick, compares the frog's distance from the hole's middle with a
 * limit that grows with the hole. Entering has to come first, as it stores the services that the
 * tick reads.
 */
#include "content/creatures/frog/IdleState.h"

#include "content/creatures/frog/StateMachine.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::StateMachine {

Fibers::Routine IdleState::Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices)
{
    level = levelPlayServices;
    animator->CrossFade(idleAnimationState, crossFadeDuration);
    co_return;
}

void IdleState::Tick()
{
    const float distance = Distance(level->Hole().WorldPosition(), GetTransform().Position());
    // With size 4 and a required distance of 1, it moves on at 5 or less.
    if (distance <= level->HoleSizeProgression().CurrentSize() + minRequiredDistance)
        GetStateMachine()->SetState(nextState);
}

void IdleState::Describe(TypeDescription<IdleState>& type)
{
    type.Is<State>()
        .Stored<&IdleState::nextState>("nextState")
        .Stored<&IdleState::minRequiredDistance>("minRequiredDistance")
        .Stored<&IdleState::animator>("animator")
        .Stored<&IdleState::idleAnimationState>("idleAnimationState")
        .Stored<&IdleState::crossFadeDuration>("crossFadeDuration");
}

} // namespace Client::StateMachine
