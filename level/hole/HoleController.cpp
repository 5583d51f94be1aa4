/*
 * Moves the hole, changes its size, pulls bodies into it and fills the progress ring around it.
 * `GenerateHole` has to come first: until then `Step` and `Update` do nothing. `UpdateMovement`
 * takes the joystick and shifts the hole at once, while `SetScale` only sets a target that `Step`
 * approaches. The trigger's callbacks fill `pullingObjects`, which both the pull and the wait
 * before shrinking read. `Update` shows the growth that `SizeProgression` reports.
 */
#include "level/hole/HoleController.h"

#include "engine/core/Clock.h"
#include "engine/input/Input.h"
#include "engine/math/Numbers.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/MagnetBoosterRunner.h"
#include "level/effects/HoleBoosterCollectionEffectPlayer.h"
#include "level/hole/HoleCircularBoxColliders.h"
#include "level/hole/HoleMoveCollider.h"
#include "level/hole/HoleSpeedSettings.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/hole/RingMesh.h"
#include "level/hole/TubeMeshGenerator.h"
#include "level/hole/WallSliding.h"
#include "level/world/Element.h"

#include <algorithm>
#include <cmath>

namespace Client::Quarlow {

using Engine::Clock;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::SizeProgressionReason;

namespace {

constexpr float LongestWaitToShrink = 1.5f; // seconds
constexpr float SurelySinking = 0.05f; // units below the ground

// The property's id is looked up once, on the first call, and used for both rings.
void Fill(Engine::MeshDrawer& ring, float part)
{
    static const int progress = Engine::Material::PropertyId("_Progress");
    ring.OwnMaterial().SetFloat(progress, part);
}

} // namespace

// The meshes are made for a hole 1 unit wide. The real width comes from the scale that `Resize`
// sets, so a change of size needs no new meshes.
void HoleController::GenerateHole(Vector3 startWorldPosition, float size)
{
    GetTransform().SetPosition(startWorldPosition);
    Resize(size);
    visualEdge->Generate(1.0f);
    holeMesh->Generate(1.0f);
    aroundHoleRingMesh->UpdateSize(1.0f, aroundHoleRingMeshPercentageSize, 0.0f);
    const float offset = aroundHoleRingMeshPercentageSize * 0.5f;
    aroundHoleProgressMesh->UpdateSize(1.0f, aroundHoleProgressMeshPercentageSize, offset);
    aroundHoleProgressMeshBackground->UpdateSize(1.0f, aroundHoleProgressMeshBackgroundPercentageSize, offset);
    wasGenerated = true;
}

void HoleController::Start()
{
    // Kept because `ShowProgress` needs it in each `Update`. The background is filled once and
    // stays full.
    progressDrawer = aroundHoleProgressMesh->GetSceneObject().Find<Engine::MeshDrawer>();
    Fill(*aroundHoleProgressMeshBackground->GetSceneObject().Find<Engine::MeshDrawer>(), 1.0f);
    if (waterVisualPivot)
        waterVisualPivot->GetSceneObject().SetActive(false);
}

Vector3 HoleController::WorldPosition() const
{
    return GetTransform().Position();
}

Vector2 HoleController::PositionInXZSpace() const
{
    const Vector3 position = WorldPosition();
    return {position.x, position.z};
}

MagnetBoosterRunner& HoleController::GetMagnetBoosterRunner() const
{
    return *magnetBoosterRunner;
}

void HoleController::UpdateMovement(Vector2 joystickValue)
{
    const float step = Clock::FrameTime();
    isMoving = joystickValue != Vector2::Zero;
    currentMovementDirection = joystickValue.Normalized();
    // A released joystick gives (0, 1, 0). This comes before the return below, so the normal also
    // turns upright again while the hole stands still.
    const Vector3 leaning = {joystickValue.x * waterVisualScale, 1.0f, joystickValue.y * waterVisualScale};
    currentNormal = LerpFree(currentNormal, leaning.Normalized(), step * waterVisualLerpSpeed);
    if (!isMoving) {
        // The hole itself stops at once, as nothing moves it before the return. Only the speed
        // runs down, so a short pause doesn't cost all of it: at 4, with an acceleration of 10 and
        // a step of 0.02, 3.8 is left.
        currentSpeed = Engine::MoveTowards(currentSpeed, 0.0f, acceleration * step);
        return;
    }
    hasMoved = true;
    const float topSpeed = holeSpeedSettings->GetCurrentMaxSpeed(SizeProgression()->SizeLevel());
    // A joystick pushed halfway aims at half the top speed.
    currentSpeed = Engine::MoveTowards(currentSpeed, joystickValue.Length() * topSpeed, acceleration * step);

    const Vector3 position = WorldPosition();
    // Uses the direction at length 1, since the joystick's deflection is already in the speed.
    const Vector3 way = Vector3{currentMovementDirection.x, 0.0f, currentMovementDirection.y} * (currentSpeed * step);
    GetTransform().SetPosition(position + SlideAlongWalls(position, way, moveCollider->GetCollisionPoints()));
}

// Starts from the size that the hole has now, so a new target in the middle of a change causes no
// jump. Setting the present size stops the animation.
void HoleController::SetScale(float newSize)
{
    targetSize = newSize;
    lastSize = currentSize;
    sizeTimer = 0.0f;
    waitedToShrink = 0.0f;
    isResizing = newSize != currentSize;
}

void HoleController::Resize(float size)
{
    // Only the width changes; the y scale is left as it is.
    currentSize = size;
    GetTransform().SetLocalScale({size, GetTransform().LocalScale().y, size});
}

void HoleController::AnimateSize()
{
    const float step = Clock::FrameTime();
    // `lastSize` is the size at the call of `SetScale`, so the choice between growing and
    // shrinking holds for the whole change.
    if (targetSize < lastSize) {
        Shrink(step);
        return;
    }
    sizeTimer += step;
    // The last step sets the target itself, whatever the curve ends with. With a duration of 0
    // this happens in the first step and nothing is divided by it.
    isResizing = sizeTimer < sizeAnimationDuration;
    Resize(isResizing
            ? Engine::LerpFree(lastSize, targetSize, sizeAnimationCurve.Evaluate(sizeTimer / sizeAnimationDuration))
            : targetSize);
}

void HoleController::Shrink(float step)
{
    // Narrowing now would close the hole around a thing that is still on its way down. This is
    // asked in each step, so shrinking can also pause halfway, but all the pauses after one
    // `SetScale` share the same limit.
    if (waitedToShrink < LongestWaitToShrink && IsSwallowingWiderThan(targetSize)) {
        waitedToShrink += step;
        return;
    }
    // Shrinks by 1 unit a second, so from 3 to 2 in one second, and never below the target.
    Resize(std::max(currentSize - step, targetSize));
    isResizing = currentSize > targetSize;
}

bool HoleController::IsSwallowingWiderThan(float diameter)
{
    return std::ranges::any_of(pullingObjects.Current(), [&](const BodiesInside::Entry& entry) {
        const Handle<Element> element = entry.body->GetSceneObject().Find<Element>();
        if (!element || element->XZBoundingCircle().radius * 2.0f <= diameter)
            return false;
        const Engine::Box box = element->LocalBounds().Transformed(element->GetTransform().LocalToWorld());
        const Vector3 way = box.center - WorldPosition();
        // Only a thing partly through the opening counts: its bottom clearly below the ground, its
        // top still above it and its middle inside the hole. Once it is wholly below, it no longer
        // holds up the shrinking.
        return box.Min().y < -SurelySinking && box.Max().y > 0.0f && std::hypot(way.x, way.z) < currentSize * 0.5f;
    });
}

void HoleController::Step()
{
    if (!wasGenerated)
        return;
    if (isResizing)
        AnimateSize();
    Pull();
}

void HoleController::Pull()
{
    const Vector3 pivot = pullDownPivot->Position();
    for (const BodiesInside::Entry& entry : pullingObjects.Current()) {
        // Distance from the ground's height, 0. There the added 0.5 keeps some pull, and a body
        // 1.5 deep is pulled four times as hard.
        const float depth = std::abs(entry.body->GetTransform().Position().y);
        PullDown(*entry.body, pivot, yDrivenPullAccelerationDelta * (depth + 0.5f) * Clock::FrameTime());
    }
}

void HoleController::TriggerEntered(Engine::Collider& other)
{
    const Handle<Engine::Body> body = pullingObjects.Enter(other);
    if (!body)
        return;
    // Tops up slow bodies only. With a minimum of 3, a body moving at 1 gets a push of 2 towards
    // the pivot. Its speed counts whatever its direction.
    const float missingSpeed = minimumPullDownVelocity - body->Velocity().Length();
    if (missingSpeed > 0.0f) {
        const Vector3 towards = (pullDownPivot->Position() - body->GetTransform().Position()).Normalized();
        body->Add(towards * missingSpeed, Engine::Force::VelocityChange);
    }
}

void HoleController::TriggerLeft(Engine::Collider& other)
{
    pullingObjects.Leave(other);
}

void HoleController::Update()
{
    if (!wasGenerated)
        return;
#if QUARLOW_DEVELOPMENT
    if (Engine::Input::WentDown(Engine::Key::Z)) {
        SizeProgression()->InstantGrowth(-1);
    } else if (Engine::Input::WentDown(Engine::Key::X)) {
        SizeProgression()->InstantGrowth(1);
        if (const auto effects = GetSceneObject().FindBelow<HoleBoosterCollectionEffectPlayerComponent>())
            effects->PlaySizeIncreaseEffect();
    }
#endif
    ShowProgress();
}

void HoleController::ShowProgress()
{
    const KorvaneModules::Quarlow::IHoleSizeProgression& growth = *SizeProgression();
    const int level = growth.SizeLevel();
    if (growth.IsAtMaxLevel()) {
        visualProgress = 1.0f;
    } else {
        // After such a level-up the ring first runs to its end instead of falling back to the new
        // level's progress. A level gained for another reason doesn't start this.
        if (lastHoleSizeLevel < level && growth.LastSizeChangeReason() == SizeProgressionReason::Progression) {
            requiredToFinishLevelProgress = true;
            nextProgressionTime = 0.0f;
        }
        if (requiredToFinishLevelProgress) {
            visualProgress = Engine::Clamp01(visualProgress + Clock::FrameTime() * finalizeVisualProgressionSpeed);
            // The comparison is exact because `Clamp01` ends at 1 itself.
            if (visualProgress == 1.0f) {
                // Keeps the full ring on show until the delay is over. In the next frame the clamp
                // below takes it straight to the new level's progress, from 1 to 0.1 for example.
                requiredToFinishLevelProgress = nextProgressionTime <= delayBeforeFinalizingProgression;
                nextProgressionTime += Clock::FrameTime();
            }
        } else {
            // Faster on the first levels, which are short.
            const float extra = level > 3 ? 0.0f : visualProgressionSpeed / static_cast<float>(level + 1);
            // With a `visualProgressionSpeed` of 1, level 0 fills at 2 a second, level 1 at 1.5,
            // level 3 at 1.25 and level 4 at 1. The ring never runs ahead of the real progress.
            visualProgress = std::clamp(visualProgress + Clock::FrameTime() * (visualProgressionSpeed + extra), 0.0f,
                growth.NormalizedProgressionTowardsNextLevel());
        }
    }
    // Set last, so that the test above compares with the level of the previous frame.
    lastHoleSizeLevel = level;
    Fill(*progressDrawer, visualProgress);
}

void HoleController::Describe(TypeDescription<HoleController>& type)
{
    // Only `waterVisualPivot` may be left out, which is why `Start` tests it.
    type.Is<HoleAwareComponent, IHole>()
        .ExecutionOrder(-10) // After the mover, before the ground that opens for it.
        .Stored<&HoleController::waterVisualPivot>("waterVisualPivot", Engine::Optional)
        .Stored<&HoleController::waterVisualScale>("waterVisualScale")
        .Stored<&HoleController::waterVisualLerpSpeed>("waterVisualLerpSpeed")
        .Stored<&HoleController::holeMesh>("holeMesh")
        .Stored<&HoleController::visualEdge>("visualEdge")
        .Stored<&HoleController::acceleration>("acceleration")
        .Stored<&HoleController::moveCollider>("moveCollider")
        .Stored<&HoleController::holeSpeedSettings>("holeSpeedSettings")
        .Stored<&HoleController::physicsTrigger>("physicsTrigger")
        .Stored<&HoleController::pullDownPivot>("pullDownPivot")
        .Stored<&HoleController::yDrivenPullAccelerationDelta>("yDrivenPullAccelerationDelta")
        .Stored<&HoleController::minimumPullDownVelocity>("minimumPullDownVelocity")
        .Stored<&HoleController::magnetBoosterRunner>("magnetBoosterRunner")
        .Stored<&HoleController::aroundHoleRingMesh>("aroundHoleRingMesh")
        .Stored<&HoleController::aroundHoleRingMeshPercentageSize>("aroundHoleRingMeshPercentageSize")
        .Stored<&HoleController::aroundHoleProgressMesh>("aroundHoleProgressMesh")
        .Stored<&HoleController::aroundHoleProgressMeshPercentageSize>("aroundHoleProgressMeshPercentageSize")
        .Stored<&HoleController::aroundHoleProgressMeshBackground>("aroundHoleProgressMeshBackground")
        .Stored<&HoleController::aroundHoleProgressMeshBackgroundPercentageSize>(
            "aroundHoleProgressMeshBackgroundPercentageSize")
        .Stored<&HoleController::visualProgressionSpeed>("visualProgressionSpeed")
        .Stored<&HoleController::finalizeVisualProgressionSpeed>("finalizeVisualProgressionSpeed")
        .Stored<&HoleController::delayBeforeFinalizingProgression>("delayBeforeFinalizingProgression")
        .Stored<&HoleController::sizeAnimationDuration>("sizeAnimationDuration")
        .Stored<&HoleController::sizeAnimationCurve>("sizeAnimationCurve");
}

} // namespace Client::Quarlow
