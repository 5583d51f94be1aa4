/*
 * Splits the magnet between a routine, which runs once a frame, and the physics step. The routine
 * advances the progress and renews a short permission to pull. While that holds, Step turns the
 * progress into a reach, collects the colliders within it and pushes each marked body towards the
 * hole. Both work on the same fields of the component, so a second run at the same time would
 * overwrite the values of the first. LetGo withdraws the permission and clears the list of touched
 * elements.
 */
#include "level/boosters/MagnetBoosterRunner.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/Fiber.h"
#include "level/boosters/AffectedByMagnet.h"
#include "level/effects/LayeredEffect.h"
#include "level/hole/HoleController.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::PhysicalElement;

namespace {

/// Nearer than this there is no direction to pull in.
constexpr float NoDistance = 1e-5f;
/// Nearer than this the pull grows no more: it would throw things out of the level.
constexpr float LeastDistance = 0.1f;
/// Over the hole the pull aims this far below the ground.
constexpr float DiveDepth = 10.0f;

} // namespace

bool MagnetBoosterRunner::IsAttracted(const Handle<Element>& element)
{
    // Attract needs both: the mark to change the surface, the physical part for the body to push.
    // Keep the two tests in step.
    return element->HasElementComponent<AffectedByMagnet>() && element->HasElementComponent<PhysicalElement>();
}

Fibers::Routine MagnetBoosterRunner::RunMagnetBooster(float strength, float maxRadius, float duration)
{
    // The routine gets a handle instead of `this`, so it can tell after each frame whether the
    // component still exists.
    return Run(*this, strength, maxRadius, duration);
}

Fibers::Routine MagnetBoosterRunner::Run(
    Handle<MagnetBoosterRunner> magnet, float strength, float maxRadius, float duration)
{
    // Registered before anything is changed, so that an early end releases everything too. If the
    // component is gone by then, its Destroyed has already let go.
    co_yield Fibers::Fiber::OnExit([magnet] {
        if (magnet)
            magnet->LetGo();
    });
    magnet->pullStrength = strength;
    // Read once: a hole that grows during the run doesn't move the start of the reach.
    magnet->startRadius = magnet->holeController->PhysicsTrigger().Radius();
    magnet->endRadius = maxRadius;
    LayeredEffect::Play(*magnet->magnetEffect);
    for (float time = 0.0f; magnet && time < duration;) {
        time += Engine::Clock::FrameTime();
        magnet->progress = time / duration;
        // Set in frame 100, this lets Step pull through frame 101, whose physics come before the
        // loop can renew it. If the routine isn't stepped again, the pull ends with that frame.
        magnet->lastFrameOfPull = Engine::Clock::FrameNumber() + 1; // Physics come before routines.
        co_yield Fibers::NextFrame;
    }
}

void MagnetBoosterRunner::Step()
{
    if (Engine::Clock::FrameNumber() > lastFrameOfPull)
        return;
    // With a linear curve, a start of 1 and an end of 7, half of the run gives a reach of 4.
    const float reach = Engine::Lerp(startRadius, endRadius, magnetRadiusCurve.Evaluate(progress));
    const size_t count = Engine::Physics::OverlapSphere(
        GetTransform().Position(), reach, hitColliders, Engine::Layers::Mask("CollectableObjects"));
    // Only the first `count` entries belong to this step; those behind them may be left from an
    // earlier one.
    for (size_t i = 0; i < count; ++i)
        Attract(*hitColliders[i]);
}

void MagnetBoosterRunner::Attract(const Engine::Collider& collider)
{
    const Handle<Element> element = collider.GetSceneObject().Find<Element>();
    if (!element)
        return;
    const Handle<AffectedByMagnet> affected = element->TryGetElementComponent<AffectedByMagnet>();
    const Handle<PhysicalElement> physical = element->TryGetElementComponent<PhysicalElement>();
    if (!affected || !physical)
        return;
    physical->WakeUp();
    // Add is true only for a new element, so the material is set once per run. An element that
    // leaves the reach stays in the set until LetGo.
    if (objectsAffected.Add(affected))
        affected->ApplyPhysicsMaterial(physicsMaterialToApply);

    Engine::Body& body = physical->Rigidbody();
    const Vector3 way = GetTransform().Position() - body.GetTransform().Position();
    const float distance = way.Length();
    if (distance < NoDistance)
        return;
    // Half the size serves as the radius: at a size of 4, a body 1.5 away is over the hole. The
    // distance includes the difference in height.
    const bool isOverHole = distance < holeController->Size() * 0.5f;
    // Outside the hole the height is dropped and the pull is level. Over it, a way of (1, y, 0)
    // becomes (1, -10, 0), which is nearly straight down.
    const Vector3 direction = Vector3{way.x, isOverHole ? -DiveDepth : 0.0f, way.z}.Normalized();
    // At a strength of 60, a distance of 2 gives 30; a distance of 0.05 counts as 0.1 and gives
    // 600.
    body.Add(direction * (pullStrength / std::max(distance, LeastDistance)), Engine::Force::Acceleration);
}

void MagnetBoosterRunner::LetGo()
{
    // LetGo runs at the end of a run and again on destruction; the second time the set is already
    // empty.
    lastFrameOfPull = -1;
    if (magnetEffect)
        LayeredEffect::Stop(*magnetEffect);
    // Elements may have been destroyed during the run, so each handle is tested.
    for (const Handle<AffectedByMagnet>& affected : objectsAffected) {
        if (affected)
            affected->ApplyPhysicsMaterial(nullptr);
    }
    objectsAffected.Clear();
}

void MagnetBoosterRunner::Describe(TypeDescription<MagnetBoosterRunner>& type)
{
    // Only the set-up fields are stored. The state of a run is left out and begins with its
    // defaults.
    type.Is<Component>()
        .Stored<&MagnetBoosterRunner::holeController>("holeController")
        .Stored<&MagnetBoosterRunner::magnetEffect>("magnetEffect")
        .Stored<&MagnetBoosterRunner::magnetRadiusCurve>("magnetRadiusCurve")
        .Stored<&MagnetBoosterRunner::physicsMaterialToApply>("physicsMaterialToApply");
}

} // namespace Client::Quarlow
