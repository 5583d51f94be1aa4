/*
 * Lays arrows over the level that point at the things a booster has found. A routine runs once a
 * frame for the booster's duration: it projects each target through the world camera onto the
 * canvas and on into the boundary, pulls the point back to the edge if it lies beyond, turns and
 * scales the arrow, and hides it if an earlier one is too close. `Initialize` must come first,
 * since the projection and the test against the hole use what it stores. The arrows are hidden
 * before, between and after runs.
 */
#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"
#include "level/boosters/IGoalDirectionBooster.h"
#include "level/hole/IHole.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/Element.h"

#include <algorithm>
#include <cmath>

namespace Client {

namespace {

/// What is lower is falling into the hole already.
constexpr float LowestHeight = -0.5f;
/// Between the tips of two arrows, in their own lengths. Those of a heap would lie on each other.
constexpr float LeastGap = 1.0f;

} // namespace

void DirectionBoosterArrowDisplayer::Initialize(
    const KorvaneModules::Quarlow::ILevelCameras& levelCameras, const KorvaneModules::Quarlow::IHole& levelHole)
{
    cameras = &levelCameras;
    hole = &levelHole;
    canvasTransform = arrowBoundary->GetCanvas()->GetSceneObject().Find<Engine::UiRect>();
    HideArrows();
}

// The booster is read again on each frame, so it has to live until the routine ends.
Fibers::Routine DirectionBoosterArrowDisplayer::VisualizeGoalDirection(const Quarlow::IGoalDirectionBooster* booster)
{
    HideArrows(); // of a run that this one cuts short
    // Fixed for the whole run. With 3 things and 5 arrows, 3 take part; if the list shrinks to 2,
    // the third gets an empty handle below and is hidden, and if it grows, the additional things
    // get no arrow.
    const size_t count = std::min(booster->FocusObjects().size(), directionArrows.size());
    for (float elapsed = 0.0f; elapsed < booster->Duration();) {
        elapsed += Engine::Clock::FrameTime();
        // A pop-up duration of 0 is never divided by, as the elapsed time isn't below it then.
        const float scale =
            elapsed < popUpAnimationDuration ? popUpAnimationCurve.Evaluate(elapsed / popUpAnimationDuration) : 1.0f;
        // Fetched anew after each pause, since the booster may have changed its list in the
        // meantime.
        const std::vector<Handle<SceneObject>>& targets = booster->FocusObjects();
        for (size_t i = 0; i < count; ++i) {
            PointAt(*directionArrows[i], i < targets.size() ? targets[i] : Handle<SceneObject>());
            directionArrows[i]->SetLocalScale({scale, scale, 1.0f});
            // The order matters: the arrows before this one already have their place and state for
            // this frame. `PointAt` decides afresh each frame, so an arrow hidden here returns
            // once there is room.
            if (IsInTheWay(i))
                directionArrows[i]->GetSceneObject().SetActive(false);
        }
        co_yield Fibers::NextFrame;
    }
    HideArrows();
}

void DirectionBoosterArrowDisplayer::PointAt(Engine::UiRect& arrow, const Handle<SceneObject>& target) const
{
    // The handle is tested first, because the other conditions look into the object.
    const bool isShown = target && target->IsActiveInScene() && target->GetTransform().Position().y >= LowestHeight
        && !IsTouched(*target);
    arrow.GetSceneObject().SetActive(isShown);
    if (!isShown)
        return;
    const Vector2 point = ToBoundary(target->GetTransform().Position());
    const Vector2 half = arrowBoundary->Size() * 0.5f;
    // How many times too far out the point is, at least 1 so that points inside stay put. With a
    // half size of (400, 300), the point (800, 150) gives 2 and lands on (400, 75): on the edge,
    // still in the same direction from the middle.
    const float beyond = std::max({std::abs(point.x) / half.x, std::abs(point.y) / half.y, 1.0f});
    arrow.SetLocalPosition({point.x / beyond, point.y / beyond, 0.0f});
    // The arrows point to the right when unturned, which is the angle 0; a target straight above
    // gives 90 degrees.
    arrow.SetLocalEulerAngles({0.0f, 0.0f, std::atan2(point.y, point.x) * Engine::RadiansToDegrees});
}

bool DirectionBoosterArrowDisplayer::IsInTheWay(size_t index) const
{
    const Engine::UiRect& arrow = *directionArrows[index];
    return std::any_of(directionArrows.begin(), directionArrows.begin() + static_cast<ptrdiff_t>(index),
        [&arrow](const Handle<Engine::UiRect>& earlier) {
            // Hidden arrows take up no room. With arrows 80 long, one whose place is 70 from an
            // earlier visible one goes.
            return earlier->GetSceneObject().IsActive()
                && Distance(earlier->LocalPosition(), arrow.LocalPosition()) < LeastGap * arrow.Size().x;
        });
}

bool DirectionBoosterArrowDisplayer::IsTouched(const SceneObject& target) const
{
    const Handle<KorvaneModules::Quarlow::Element> element = target.Find<KorvaneModules::Quarlow::Element>();
    // The sum of two radii: a hole of size 4 and an element of radius 0.5 touch below a distance
    // of 2.5. Without an element the target counts as a point.
    const float reach = hole->Size() * 0.5f + (element ? element->XZBoundingCircle().radius : 0.0f);
    const Vector3 way = target.GetTransform().Position() - hole->WorldPosition();
    // Height is left out, so only the distance on the ground counts.
    return std::hypot(way.x, way.z) < reach;
}

Vector2 DirectionBoosterArrowDisplayer::ToBoundary(Vector3 worldPosition) const
{
    const Vector3 seen = cameras->WorldCamera()->WorldToViewport(worldPosition);
    const float mirror = seen.z < 0.0f ? -1.0f : 1.0f; // what is behind the camera is seen on the wrong side
    // The viewport runs from 0 to 1, so 0.5 is taken off to measure from the middle. On a canvas
    // 1000 wide, 0.75 becomes 250, or -250 when the point is behind the camera.
    const Vector2 onCanvas = Vector2{seen.x - 0.5f, seen.y - 0.5f} * canvasTransform->Size() * mirror;
    // Goes by way of world space, so the boundary may have another place or scale than the canvas.
    const Vector3 point = arrowBoundary->ToLocal(canvasTransform->ToWorld({onCanvas.x, onCanvas.y, 0.0f}));
    return {point.x, point.y};
}

void DirectionBoosterArrowDisplayer::HideArrows() const
{
    for (const Handle<Engine::UiRect>& arrow : directionArrows)
        arrow->GetSceneObject().SetActive(false);
}

void DirectionBoosterArrowDisplayer::Describe(TypeDescription<DirectionBoosterArrowDisplayer>& type)
{
    type.Is<Component>()
        .Stored<&DirectionBoosterArrowDisplayer::arrowBoundary>("arrowBoundary")
        .Stored<&DirectionBoosterArrowDisplayer::directionArrows>("directionArrows")
        .Stored<&DirectionBoosterArrowDisplayer::popUpAnimationDuration>("popUpAnimationDuration")
        .Stored<&DirectionBoosterArrowDisplayer::popUpAnimationCurve>("popUpAnimationCurve");
}

} // namespace Client
