/*
 * Places the camera from three values that change over time: the distance, the trailing offset and
 * the look-ahead. Step samples the hole's position and sets the offset to aim for; LateUpdate
 * moves the three values on by the frame time and then places the camera. OnHoleReceived resets
 * the distance and look-ahead for a new hole and has the offset ignored for two steps. A change of
 * size level starts a delayed zoom, which a forced zoom cuts short.
 */
#include "level/steering/CameraController.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/steering/HoleZoomSettings.h"

#include <algorithm>

namespace Client::Quarlow {

using Engine::Clock;

void CameraController::OnHoleReceived(
    KorvaneModules::Quarlow::IHole& hole, KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression)
{
    ignoreOffsetSteps = 2; // The hole is still going to be placed; that is no movement.
    // Taken over here so that UpdateDistance doesn't see a change of level and zoom at the start.
    lastSize = holeSizeProgression.SizeLevel();
    currentDistance = LevelDistance();
    isZooming = false;
    lookAhead = hole.HasMoved() ? 0.0f : startLookAhead;
    if (targetCamera)
        PlaceCamera();
}

// The larger of the two wins: with 8 for the level and 12 forced it gives 12, with 15 for the
// level it gives 15.
float CameraController::LevelDistance() const
{
    return std::max(settings->GetZoomForLevel(SizeProgression()->SizeLevel()), forcedZoom);
}

void CameraController::Start()
{
    FollowHole();
}

void CameraController::Step()
{
    if (!Hole())
        return;
    const Vector3 position = Hole()->WorldPosition();
    // lastHolePosition may still belong to an earlier place, so these steps record the position
    // without deriving a direction from it.
    if (ignoreOffsetSteps > 0) {
        --ignoreOffsetSteps;
        targetAddedMoveDirection = currentAddedMoveDirection = Vector3::Zero;
    } else {
        // Just the direction of the movement counts, not its speed: a hole of size 2 with a
        // multiplier of 0.3 gives an offset 0.6 long.
        targetAddedMoveDirection = (position - lastHolePosition).Normalized() * (Hole()->Size() * sizeOffsetMultiplier);
    }
    lastHolePosition = position;
}

void CameraController::LateUpdate()
{
    // Comes before FollowHole, because PlaceCamera steps back along the camera's forward
    // direction.
    if (targetCamera)
        targetCamera->GetTransform().SetLocalEulerAngles(cameraEulerRotation);
    FollowHole();
}

void CameraController::FollowHole()
{
    if (!targetCamera || !Hole())
        return;
    UpdateDistance();
    UpdateLookAhead();
    const float speed = targetAddedMoveDirection.Length() > 0.1f ? offsetSpeed : backToCenterSpeed;
    currentAddedMoveDirection = Lerp(currentAddedMoveDirection, targetAddedMoveDirection, speed * Clock::FrameTime());
    PlaceCamera();
}

void CameraController::UpdateDistance()
{
    // The zoom starts from currentDistance, so a second change of size during a zoom goes on from
    // where the camera is, without a jump.
    if (const int level = SizeProgression()->SizeLevel(); level != lastSize) {
        lastSize = level;
        isZooming = true;
        delayZoomTimer = moveTowardsTimer = 0.0f;
        lastDistance = currentDistance;
        moveTowardsDistance = LevelDistance();
    }
    // Takes effect in the same frame, without delay or curve, and drops a zoom under way.
    if (forcedZoom > 0.0f) {
        isZooming = false;
        currentDistance = LevelDistance();
        return;
    }
    if (!isZooming)
        return;
    if (delayZoomTimer < settings->ZoomOutDelay()) {
        delayZoomTimer += Clock::FrameTime();
        return;
    }
    // From 10 to 14 in 0.6 seconds, the curve is evaluated at 0.5 after 0.3 seconds; if it gives
    // 0.5 there, the distance is 12. At the end the target is set exactly. A duration of 0 goes
    // straight to it and never reaches the division.
    moveTowardsTimer += Clock::FrameTime();
    isZooming = moveTowardsTimer < settings->ZoomDuration();
    currentDistance = isZooming ? Engine::Lerp(lastDistance, moveTowardsDistance,
                                      settings->ZoomOutCurve().Evaluate(moveTowardsTimer / settings->ZoomDuration()))
                                : moveTowardsDistance;
}

// Shrinks by a part of what is left: at speed 3 and a frame of 0.02 seconds, 5 becomes 4.7. Once
// it is 0 it stays so until the next OnHoleReceived.
void CameraController::UpdateLookAhead()
{
    if (forcedZoom > 0.0f)
        lookAhead = 0.0f;
    else if (Hole()->HasMoved())
        lookAhead = Engine::Lerp(lookAhead, 0.0f, backToCenterSpeed * Clock::FrameTime());
}

// Uses targetCamera untested, so callers check it first. The offset is subtracted, which leaves
// the camera behind the movement. The far plane grows with the distance: a factor of 1.5 at
// distance 10 gives 15.
void CameraController::PlaceCamera()
{
    Transform& camera = targetCamera->GetTransform();
    const Vector3 watched = Hole()->WorldPosition() + Vector3{0.0f, 0.0f, lookAhead};
    camera.SetPosition(watched - camera.Forward() * currentDistance - currentAddedMoveDirection);
    targetCamera->farPlane = farPlaneDistanceFactor * currentDistance;
}

void CameraController::Describe(TypeDescription<CameraController>& type)
{
    type.Is<HoleAwareComponent, ILevelCameras>()
        .Stored<&CameraController::cameraEulerRotation>("cameraEulerRotation")
        .Stored<&CameraController::orderedCameras>("orderedCameras")
        .Stored<&CameraController::targetCamera>("targetCamera")
        .Stored<&CameraController::tutorialAreasCamera>("tutorialAreasCamera")
        .Stored<&CameraController::settings>("settings")
        .Stored<&CameraController::sizeOffsetMultiplier>("sizeOffsetMultiplier")
        .Stored<&CameraController::offsetSpeed>("offsetSpeed")
        .Stored<&CameraController::backToCenterSpeed>("backToCenterSpeed")
        .Stored<&CameraController::farPlaneDistanceFactor>("farPlaneDistanceFactor")
        .Stored<&CameraController::startLookAhead>("startLookAhead");
}

} // namespace Client::Quarlow
