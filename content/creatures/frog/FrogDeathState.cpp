/*
 * Decides when a frog is caught and plays its end. The machine asks for the condition between
 * state changes, and the answer draws on the leap in FleeState. Once it holds, the machine steps
 * the closing routine, which moves the frog along while tilting it, then hands its element to the
 * world and switches the object off.
 */
#include "content/creatures/frog/FrogDeathState.h"

#include "content/creatures/frog/FleeState.h"
#include "content/creatures/frog/StateMachine.h"
#include "content/creatures/frog/StateMachineObject.h"
#include "content/creatures/internal/OnTheGround.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/IWorld.h"

namespace Client::StateMachine {

namespace {

constexpr float DiveDepth = 4.0f; // how far below the hole the point lies that a rising frog dives to
constexpr Vector3 HeadFirst = {90.0f, 0.0f, 0.0f};

} // namespace

bool FrogDeathState::IsDeathConditionMet() const
{
    // Right after landing the flee state is still current with progress 1, so that moment counts
    // too. With a limit of 0.7, a frog at 0.69 is out of reach.
    if (stateMachine->CurrentState() != fleeState || fleeState->NormalizedProgress() < allowDeathAboveFleeProgress)
        return false;
    const Vector3 way = Creatures::OnTheGround(Services().Hole().WorldPosition() - GetTransform().Position());
    return way.Length() < Services().HoleSizeProgression().CurrentRadius() - negativeDistanceToRadiusCheck;
}

Fibers::Routine FrogDeathState::Finish()
{
    frogCollider->SetEnabled(false);
    Transform& frog = GetTransform();
    Vector3 direction = fleeState->LastNormalizedDirection();
    // A falling frog keeps its course. One that is level, rising or without a direction would not
    // go down, so it aims at a point 4 below the hole.
    if (direction.y >= 0.0f)
        direction = (Services().Hole().WorldPosition() - Vector3::Up * DiveDepth - frog.Position()).Normalized();

    // Time is added before the move, so 0.25 seconds at 0.1 a frame take three steps. A duration
    // of zero skips the dive and collects at once.
    for (float elapsed = 0.0f; elapsed < pullToHoleCenterDuration;) {
        elapsed += Engine::Clock::FrameTime();
        frog.SetPosition(frog.Position() + direction * (dropIntoHoleSpeed * Engine::Clock::FrameTime()));
        const float turned =
            rotateTowardNintyDegreesDuration > 0.0f ? elapsed / rotateTowardNintyDegreesDuration : 1.0f;
        // Blends from the current angles, not from those at the start, so the shares compound:
        // with 1 second and 0.1 a frame, shares of 0.1 and 0.2 leave 0.72 of the turn after two
        // steps.
        rotationPivot->SetLocalEulerAngles(Lerp(rotationPivot->LocalEulerAngles(), HeadFirst, turned));
        co_yield Fibers::NextFrame;
    }
    Services().World().CollectElement(holeObject->GetElement());
    GetSceneObject().SetActive(false);
}

void FrogDeathState::Describe(TypeDescription<FrogDeathState>& type)
{
    type.Is<DeathState>()
        .Stored<&FrogDeathState::holeObject>("holeObject")
        .Stored<&FrogDeathState::stateMachine>("stateMachine")
        .Stored<&FrogDeathState::fleeState>("fleeState")
        .Stored<&FrogDeathState::allowDeathAboveFleeProgress>("allowDeathAboveFleeProgress")
        .Stored<&FrogDeathState::negativeDistanceToRadiusCheck>("negativeDistanceToRadiusCheck")
        .Stored<&FrogDeathState::pullToHoleCenterDuration>("pullToHoleCenterDuration")
        .Stored<&FrogDeathState::dropIntoHoleSpeed>("dropIntoHoleSpeed")
        .Stored<&FrogDeathState::rotateTowardNintyDegreesDuration>("rotateTowardNintyDegreesDuration")
        .Stored<&FrogDeathState::frogCollider>("frogCollider")
        .Stored<&FrogDeathState::rotationPivot>("rotationPivot")
        .Stored<&FrogDeathState::animator>("animator", Engine::Optional)
        .Stored<&FrogDeathState::pulledIntoHoleAnimationState>("pulledIntoHoleAnimationState")
        .Stored<&FrogDeathState::crossFadeDuration>("crossFadeDuration");
}

} // namespace Client::StateMachine
