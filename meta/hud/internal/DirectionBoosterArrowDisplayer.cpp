#include "meta/hud/internal/DirectionBoosterArrowDisplayer.h"

#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"
#include "level/boosters/IGoalDirectionBooster.h"

#include <algorithm>
#include <cmath>

namespace Client::Quarlow {

namespace {

/// What is lower is falling into the hole already.
constexpr float LowestHeight = -0.5f;

} // namespace

void DirectionBoosterArrowDisplayer::LateUpdate()
{
    const size_t count = compass ? compass->FocusObjects().size() : 0;
    while (arrows.size() < count) {
        SceneObject& arrow = Engine::Scene::Copy(arrowPrefab, &GetSceneObject());
        arrow.SetLayerOfSubtree(GetSceneObject().Layer());
        arrows.emplace_back(arrow);
    }
    for (size_t i = 0; i < arrows.size(); ++i) {
        const Handle<SceneObject> target = i < count ? compass->FocusObjects()[i] : nullptr;
        const bool isShown = target && target->IsActiveInScene() && target->GetTransform().Position().y >= LowestHeight;
        arrows[i]->SetActive(isShown);
        if (isShown)
            PointAt(arrows[i]->GetTransform(), target->GetTransform().Position());
    }
}

void DirectionBoosterArrowDisplayer::PointAt(Transform& arrow, Vector3 worldPosition) const
{
    const auto& boundary = dynamic_cast<const UiRect&>(GetTransform());
    const Engine::Canvas& canvas = *boundary.GetCanvas();
    const Vector3 seen = worldCamera->WorldToViewport(worldPosition);
    const float mirror = seen.z < 0.0f ? -1.0f : 1.0f; // what is behind the camera is seen on the wrong side
    const Vector2 onCanvas = Vector2{seen.x - 0.5f, seen.y - 0.5f} * canvas.Size() * mirror;
    const Vector3 point = boundary.ToLocal(canvas.GetTransform().ToWorld({onCanvas.x, onCanvas.y, 0.0f}));

    const Vector2 half = boundary.Size() * 0.5f;
    const float beyond = std::max({std::abs(point.x) / half.x, std::abs(point.y) / half.y, 1.0f});
    arrow.SetLocalPosition({point.x / beyond, point.y / beyond, 0.0f});
    arrow.SetLocalEulerAngles({0.0f, 0.0f, std::atan2(point.y, point.x) * Engine::RadiansToDegrees});
}

void DirectionBoosterArrowDisplayer::Describe(TypeDescription<DirectionBoosterArrowDisplayer>& type)
{
    type.Is<Component>().Requires<UiRect>().Stored<&DirectionBoosterArrowDisplayer::arrowPrefab>("arrowPrefab");
}

} // namespace Client::Quarlow
