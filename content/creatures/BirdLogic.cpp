#include "content/creatures/BirdLogic.h"

#include "content/creatures/BirdGravityTrigger.h"
#include "content/creatures/BirdSettings.h"
#include "content/creatures/HoleProximity.h"
#include "content/creatures/internal/Swallowing.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/math/Random.h"
#include "engine/render/Particles.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <algorithm>

namespace Code::Client::Quarlow {

namespace {

constexpr float MostExtraPace = 0.3f; // so that a flock doesn't move in step

} // namespace

void BirdLogic::Start()
{
    const State::StateMethod idle(*this, &BirdLogic::IdleLogic, "IdleLogic");
    const State::StateMethod scared(*this, &BirdLogic::ScaredLogic, "ScaredLogic");
    const State::StateMethod falling(*this, &BirdLogic::FallingLogic, "FallingLogic");
    const State::StateMethod collect(*this, &BirdLogic::CollectLogic, "CollectLogic");
    const State::StateCondition inAlertRange(*this, &BirdLogic::InAlertRange, "InAlertRange");
    const State::StateCondition isCalm(*this, &BirdLogic::IsCalm, "IsCalm");
    const State::StateCondition canCollect(*this, &BirdLogic::CanCollect, "CanCollect");
    const State::StateCondition canFall(*this, &BirdLogic::CanFall, "CanFall");
    const State::StateCondition hasLanded(*this, &BirdLogic::HasLanded, "HasLanded");

    // clang-format off
    stateMachine.Add(idle)
        .ChangeTo(scared).When(inAlertRange)
        .ChangeTo(collect).When(canCollect)
        .ChangeTo(falling).When(canFall);
    stateMachine.Add(scared)
        .ChangeTo(idle).When(isCalm)
        .ChangeTo(collect).When(canCollect)
        .ChangeTo(falling).When(canFall);
    stateMachine.Add(falling)
        .ChangeTo(collect).When(canCollect)
        .ChangeTo(idle).When(hasLanded);
    stateMachine.Add(collect);
    // clang-format on
    stateMachine.Start(idle);
}

bool BirdLogic::InAlertRange() const
{
    return proximity->IsWithinDistanceOfHole(settings->alertRadius);
}

bool BirdLogic::CanCollect() const
{
    return proximity->IsWithinDistanceOfHole(settings->graceRadius);
}

bool BirdLogic::CanFall() const
{
    return !birdGravityTrigger->IsGrounded();
}

Fibers::Routine BirdLogic::IdleLogic()
{
    animator->CrossFade("Idle_loop", settings->animationTransitionTime, Engine::Random::Value());
    animator->speed = 1.0f + MostExtraPace * Engine::Random::Value();
    co_yield StateMachine::WaitForever();
}

Fibers::Routine BirdLogic::ScaredLogic()
{
    animator->Play("InReact_once");
    co_yield StateMachine::WaitForever();
}

Fibers::Routine BirdLogic::FallingLogic()
{
    const double startTimeOfFall = Engine::Clock::GameTime();
    animator->CrossFade("Flying_loop", settings->animationTransitionTime);
    for (;;) {
        const float speed =
            settings->fallSpeedCurve.Evaluate(static_cast<float>(Engine::Clock::GameTime() - startTimeOfFall));
        Vector3 place = GetTransform().Position();
        // A long frame would carry it past the ground, to where a small hole doesn't reach it.
        place.y = std::max(place.y - speed * Engine::Clock::FrameTime(), 0.0f);
        GetTransform().SetPosition(place);
        co_yield Fibers::NextFrame;
    }
}

Fibers::Routine BirdLogic::CollectLogic()
{
    ::Client::Quarlow::GameAudio::PlaySound(collectSound);
    animator->CrossFade("Sucked_once", settings->animationTransitionTime);
    co_yield Creatures::BeSwallowed(*this,
        {.duration = settings->collectDuration,
            .collectCurve = settings->collectCurve,
            .downCurve = settings->downCurve,
            .rotation = settings->rotation,
            .feathers = birdCollectEffect,
            .featherDelay = settings->featherEffectDelay});
}

void BirdLogic::Describe(TypeDescription<BirdLogic>& type)
{
    type.Is<ElementComponent, ICollectableForHole>()
        .Stored<&BirdLogic::settings>("settings")
        .Stored<&BirdLogic::sizePoints>("sizePoints")
        .Stored<&BirdLogic::proximity>("proximity")
        .Stored<&BirdLogic::animator>("animator")
        .Stored<&BirdLogic::birdCollectEffect>("birdCollectEffect")
        .Stored<&BirdLogic::collectSound>("collectSound")
        .Stored<&BirdLogic::birdGravityTrigger>("birdGravityTrigger");
}

} // namespace Code::Client::Quarlow
