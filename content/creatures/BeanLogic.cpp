/*
 * Runs a creature through three states: idle, scared when the hole comes near, and collected once
 * the hole is close and large enough. Initialize links the states and starts in idle, and Update
 * then steps the machine. The conditions compare the hole's distance and size level with limits
 * from the settings, which also time the animations.
 */
#include "content/creatures/BeanLogic.h"

#include "content/creatures/BeanSettings.h"
#include "content/creatures/HoleProximity.h"
#include "content/creatures/internal/Swallowing.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberHelper.h"
#include "level/hole/IHoleSizeProgression.h"

namespace Client {

using ::Code::Client::Quarlow::State;

namespace {

constexpr float FrightTime = 1.0f; // seconds

} // namespace

void BeanLogic::Initialize()
{
    const State::StateMethod idle(*this, &BeanLogic::IdleLogic, "IdleLogic");
    const State::StateMethod scared(*this, &BeanLogic::ScaredLogic, "ScaredLogic");
    const State::StateMethod collect(*this, &BeanLogic::CollectLogic, "CollectLogic");
    const State::StateCondition inAlertRange(*this, &BeanLogic::InAlertRange, "InAlertRange");
    const State::StateCondition canCollect(*this, &BeanLogic::CanCollect, "CanCollect");

    // Idle leads only to scared, so even a hole that is large and close enough has to wait for
    // that state before it can collect.
    stateMachine.Add(idle).ChangeTo(scared).When(inAlertRange);
    // Once the fright has run its time the bean goes back to idle. If the hole is still in the
    // alert radius, the condition there scares it again.
    stateMachine.Add(scared).ChangeTo(collect).When(canCollect).ChangeTo(idle).WhenDone();
    // No change leads out of this state: once collecting has begun, it isn't broken off.
    stateMachine.Add(collect);
    stateMachine.Start(idle);
}

bool BeanLogic::IsSizeConditionSatisfied() const
{
    // Reaching the level is enough: with 3 required, levels 3 and up pass.
    return Services().HoleSizeProgression().SizeLevel() >= settings->holeSizeLevelRequired;
}

bool BeanLogic::InAlertRange() const
{
    return proximity->IsWithinDistanceOfHole(settings->alertRadius);
}

bool BeanLogic::CanCollect() const
{
    // Size alone doesn't do; the hole must also be within the grace radius, which is separate from
    // the alert radius.
    return IsSizeConditionSatisfied() && proximity->IsWithinDistanceOfHole(settings->graceRadius);
}

Fibers::Routine BeanLogic::IdleLogic()
{
    animator->CrossFadeInSeconds("Idle_loop", settings->transitionTime);
    // Idle has no WhenDone, so its condition is the way out and the routine just waits.
    co_yield ::Code::Client::Quarlow::StateMachine::WaitForever();
}

Fibers::Routine BeanLogic::ScaredLogic()
{
    animator->CrossFadeInSeconds("Scared_loop", settings->transitionTime);
    // The end of this wait ends the routine, which is what sets off the WhenDone change back to
    // idle.
    co_yield FiberHelper::Wait(FrightTime);
}

Fibers::Routine BeanLogic::CollectLogic()
{
    animator->CrossFade("Sucked_once", settings->transitionTime);
    co_yield Creatures::BeSwallowed(*this, {settings->collectDuration, settings->collectCurve, settings->downCurve});
}

void BeanLogic::Describe(TypeDescription<BeanLogic>& type)
{
    type.Is<ElementComponent>()
        .Stored<&BeanLogic::settings>("settings")
        .Stored<&BeanLogic::animator>("animator")
        .Stored<&BeanLogic::proximity>("proximity")
        .Stored<&BeanLogic::destinationTransform>("destinationTransform", Engine::Optional);
}

} // namespace Client
