#include "content/creatures/DuckLogic.h"

#include "content/creatures/CharacterMotor.h"
#include "content/creatures/DuckSettings.h"
#include "content/creatures/HoleProximity.h"
#include "content/creatures/internal/DuckScaredLogic.h"
#include "content/creatures/internal/OnTheGround.h"
#include "content/creatures/internal/Swallowing.h"
#include "content/props/WaterArea.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/render/Particles.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHoleSizeProgression.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <cmath>

namespace Client {

using ::Code::Client::Quarlow::State;

namespace {

constexpr float TowardsThePlayer = 90.0f; // degrees: the cone into which a calm duck looks
// It rolls out of step with its pitching.
constexpr double RollPace = 1.4;
constexpr double RollPhase = 10.0;

} // namespace

void DuckLogic::Initialize()
{
    duckScaredLogic = MakeRef<DuckScaredLogic>(GetTransform(), characterMotor, animator, animationTransitionTime,
        settings, ServicesRef(), [this] { return IsSizeConditionSatisfied(); });
    characterMotor->SetSpeed(settings->speed);
    characterMotor->SetRotationSpeed(settings->rotationSpeed);

    const State::StateMethod idle(*this, &DuckLogic::IdleLogic, "IdleLogic");
    const State::StateMethod stressed(*this, &DuckLogic::StressedLogic, "StressedLogic");
    const State::StateMethod scared(*duckScaredLogic, &DuckScaredLogic::ScaredLogic, "ScaredLogic");
    const State::StateMethod collection(*this, &DuckLogic::CollectionLogic, "CollectionLogic");
    const State::StateCondition shouldBeStressed(*this, &DuckLogic::ShouldBeStressed, "ShouldBeStressed");
    const State::StateCondition shouldBeScared(*this, &DuckLogic::ShouldBeScared, "ShouldBeScared");
    const State::StateCondition shouldBeCollected(*this, &DuckLogic::ShouldBeCollected, "ShouldBeCollected");
    const State::StateCondition shouldBeAnnoyed(*this, &DuckLogic::ShouldBeAnnoyed, "ShouldBeAnnoyed");
    const State::StateCondition isCalm(*this, &DuckLogic::IsCalm, "IsCalm");

    // clang-format off
    stateMachine.Add(idle)
        .ChangeTo(stressed).When(shouldBeStressed)
        .ChangeTo(collection).When(shouldBeCollected)
        .ChangeTo(scared).When(shouldBeAnnoyed);
    stateMachine.Add(stressed)
        .ChangeTo(scared).When(shouldBeScared)
        .ChangeTo(idle).When(isCalm)
        .ChangeTo(collection).When(shouldBeCollected);
    stateMachine.Add(scared)
        .ChangeTo(collection).When(shouldBeCollected)
        .ChangeTo(idle).WhenDone();
    stateMachine.Add(collection);
    // clang-format on
    stateMachine.Start(idle);
}

void DuckLogic::SetWaterArea(Handle<WaterArea> waterArea)
{
    inWater = static_cast<bool>(waterArea);
    duckScaredLogic->SetWaterArea(waterArea);
}

void DuckLogic::Update()
{
    stateMachine.Step();
    if (inWater)
        Bob();
}

void DuckLogic::Bob()
{
    const auto wave = [](double speed, double phase = 0.0) {
        return static_cast<float>(std::sin(Engine::Clock::GameTime() * speed + phase));
    };
    const Vector3 tilt = {wave(settings->bobAngleSpeed), 0.0f, wave(settings->bobAngleSpeed * RollPace, RollPhase)};
    bobbingPivot->SetLocalPosition(Vector3::Up * (wave(settings->bobMoveSpeed) * settings->bobMoveMagnitude));
    bobbingPivot->SetLocalEulerAngles(tilt * settings->bobAngleMagnitude);
}

bool DuckLogic::IsSizeConditionSatisfied() const
{
    return Services().HoleSizeProgression().SizeLevel() >= settings->holeSizeLevelRequired;
}

bool DuckLogic::IsHoleWithin(float distance) const
{
    return ::Code::Client::Quarlow::HoleProximity::IsWithinDistanceOfHole(
        Services(), GetTransform().Position(), distance);
}

bool DuckLogic::ShouldBeStressed() const
{
    return IsSizeConditionSatisfied() && IsHoleWithin(settings->stressedDistance);
}

bool DuckLogic::ShouldBeScared() const
{
    return IsSizeConditionSatisfied() && IsHoleWithin(settings->scaredDistance);
}

bool DuckLogic::ShouldBeCollected() const
{
    return IsSizeConditionSatisfied() && IsHoleWithin(settings->collectionDistance);
}

bool DuckLogic::ShouldBeAnnoyed() const
{
    return !IsSizeConditionSatisfied() && IsHoleWithin(settings->annoyedDistance);
}

Fibers::Routine DuckLogic::IdleLogic()
{
    animator->CrossFade("Idle_loop", animationTransitionTime, Engine::Random::Value());
    const auto target =
        Engine::Quaternion::LookRotation(Creatures::TurnedWithinCone(-Vector3::Forward, TowardsThePlayer));
    for (;;) {
        const Engine::Quaternion rotation = GetTransform().Rotation();
        if (rotation != target)
            GetTransform().SetRotation(
                RotateTowards(rotation, target, settings->rotationSpeed * Engine::Clock::FrameTime()));
        co_yield Fibers::NextFrame;
    }
}

Fibers::Routine DuckLogic::StressedLogic()
{
    animator->CrossFade("Reaction_loop", animationTransitionTime, Engine::Random::Value());
    co_yield ::Code::Client::Quarlow::StateMachine::WaitForever();
}

Fibers::Routine DuckLogic::CollectionLogic()
{
    characterMotor->SetEnabled(false); // It would hold the duck on the ground.
    animator->CrossFade("Sucked_once", animationTransitionTime);
    Quarlow::GameAudio::PlaySound(collectSound);
    co_yield Creatures::BeSwallowed(*this,
        {.duration = settings->collectDuration,
            .collectCurve = settings->collectCurve,
            .downCurve = settings->collectionDownCurve,
            .rotation = settings->collectionRotation,
            .feathers = birdCollectEffect,
            .featherDelay = settings->featherEffectDelay});
}

void DuckLogic::Describe(TypeDescription<DuckLogic>& type)
{
    type.Is<ElementComponent, IWaterAware>()
        .Stored<&DuckLogic::settings>("settings")
        .Stored<&DuckLogic::characterMotor>("characterMotor")
        .Stored<&DuckLogic::animator>("animator")
        .Stored<&DuckLogic::animationTransitionTime>("animationTransitionTime")
        .Stored<&DuckLogic::movementDestination>("movementDestination", Engine::Optional)
        .Stored<&DuckLogic::collectSound>("collectSound")
        .Stored<&DuckLogic::birdCollectEffect>("birdCollectEffect")
        .Stored<&DuckLogic::bobbingPivot>("bobbingPivot");
}

} // namespace Client
