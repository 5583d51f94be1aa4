/*
 * Carries a frog through one leap along curves. Entering picks a target cell and notes the start;
 * each tick then moves the frog by the time passed, and asks for the next state once it is down.
 * An empty target means no leap, so the first tick moves on at once. FrogDeathState reads the
 * progress and direction kept here to judge and steer a catch.
 */
#include "content/creatures/frog/FleeState.h"

#include "content/creatures/frog/FrogFleeStateSettings.h"
#include "content/creatures/frog/StateMachine.h"
#include "content/creatures/internal/OnTheGround.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/MainWorld.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::StateMachine {

namespace {

constexpr int LeapSamples = 20;
constexpr float LookAhead = 0.04f; // of the leap's progress

} // namespace

Fibers::Routine FleeState::Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices)
{
    // The base for the growth in the air: each step scales from this value, not from the last one,
    // so the factors do not pile up.
    initialScale = rotationPivot->LocalScale();
    startPosition = GetTransform().Position();
    world = dynamic_cast<KorvaneModules::Quarlow::MainWorld&>(levelPlayServices->World());
    fleePosition = FindRandomFleePositionInRadius(LeapSamples, levelPlayServices->HoleSizeProgression().CurrentSize());
    if (!fleePosition)
        co_return;
    reachedDestination = false;
    timer = 0.0f;
    normalizedProgress = 0.0f;
    GetTransform().SetForward(Creatures::OnTheGround(*fleePosition - startPosition).Normalized());
    Quarlow::GameAudio::PlaySound(jumpSound);
    animator->CrossFade(beginFleeAnimationState, crossFadeDuration);
}

std::optional<Vector3> FleeState::FindRandomFleePositionInRadius(int maxSamples, float holeSize) const
{
    // Size 4 and a search range of 2 to 3 give a length from 4 to 5. It is drawn once, so the
    // samples differ in direction alone.
    const float radius = holeSize * 0.5f + Engine::Random::Range(settings->minSearchRadius, settings->maxSearchRadius);
    std::optional<Vector3> fallback;
    // The first round tries the cone ahead, the second all directions. A cell that was taken at
    // the start is merely kept as a fallback, so a free one behind wins over it. With 20 samples
    // that makes at most 40 tries.
    for (const float cone : {settings->maxFleeAngle, 360.0f}) {
        for (int i = 0; i < maxSamples; ++i) {
            const Vector3 way = Creatures::TurnedWithinCone(GetTransform().Forward(), cone) * radius;
            const KorvaneModules::Quarlow::Coord cell = Creatures::CellAimedAt(startPosition + way);
            if (!world->IsCoordinateInWorld(cell))
                continue;
            const Vector3 place = cell.GetCenterAsVector3() + Vector3::Up * startPosition.y;
            if (!tryToAvoidInitialLevelObjectPositions || !world->WasObjectOnCoordAtStart(cell))
                return place;
            fallback = place;
        }
    }
    return fallback;
}

void FleeState::Tick()
{
    if (fleePosition)
        AdvanceLeap();
    if (!IsInTheAir())
        GetStateMachine()->SetState(nextState);
}

void FleeState::AdvanceLeap()
{
    timer += Engine::Clock::FrameTime();
    // A duration of zero or less ends the leap at once instead of dividing by it. With 0.5
    // seconds, 0.2 elapsed give 0.4.
    normalizedProgress = settings->fleeDuration > 0.0f ? Engine::Clamp01(timer / settings->fleeDuration) : 1.0f;
    if (normalizedProgress >= 1.0f) {
        reachedDestination = true;
        GetTransform().SetPosition(*fleePosition);
        animator->CrossFade(endFleeAnimationState, crossFadeDuration);
        return;
    }
    const Vector3 place = PlaceAt(normalizedProgress);
    GetTransform().SetPosition(place);
    // Looks slightly ahead on the same curves: from 0.5 to 0.54, from 0.98 to 1. The landing step
    // leaves the value alone, so a catch after landing still finds the last direction in the air.
    lastNormalizedDirection = (PlaceAt(Engine::Clamp01(normalizedProgress + LookAhead)) - place).Normalized();
    rotationPivot->SetLocalEulerAngles({settings->fleeXRotationCurve.Evaluate(normalizedProgress), 0.0f, 0.0f});
    rotationPivot->SetLocalScale(initialScale * settings->travelScaleCurve.Evaluate(normalizedProgress));
}

Vector3 FleeState::PlaceAt(float progress) const
{
    return Lerp(startPosition, *fleePosition, settings->travelCurve.Evaluate(progress))
        + Vector3::Up * settings->fleeYPositionCurve.Evaluate(progress);
}

Fibers::Routine FleeState::Exit()
{
    // The landing step returns before it applies the curves, so the pivot still has the tilt and
    // scale of the frame before.
    rotationPivot->SetLocalScale(initialScale);
    rotationPivot->SetLocalRotation(Engine::Quaternion::Identity);
    // The machine does not tick a state that is being left, so a leap still under way is moved on
    // from here.
    while (IsInTheAir()) {
        AdvanceLeap();
        co_yield Fibers::NextFrame;
    }
}

void FleeState::Describe(TypeDescription<FleeState>& type)
{
    type.Is<State>()
        .Stored<&FleeState::nextState>("nextState")
        .Stored<&FleeState::settings>("settings")
        .Stored<&FleeState::tryToAvoidInitialLevelObjectPositions>("tryToAvoidInitialLevelObjectPositions")
        .Stored<&FleeState::rotationPivot>("rotationPivot")
        .Stored<&FleeState::animationPivot>("animationPivot", Engine::Optional)
        .Stored<&FleeState::animator>("animator")
        .Stored<&FleeState::beginFleeAnimationState>("beginFleeAnimationState")
        .Stored<&FleeState::endFleeAnimationState>("endFleeAnimationState")
        .Stored<&FleeState::crossFadeDuration>("crossFadeDuration")
        .Stored<&FleeState::jumpSound>("jumpSound");
}

} // namespace Client::StateMachine
