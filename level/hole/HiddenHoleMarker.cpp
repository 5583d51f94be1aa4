#include "level/hole/HiddenHoleMarker.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <array>

namespace Client::Quarlow {

namespace {

// Points across the opening of a hole that is one unit wide.
constexpr std::array Points = {Vector3{0.0f, 0.1f, 0.0f}, Vector3{0.45f, 0.1f, 0.0f}, Vector3{-0.45f, 0.1f, 0.0f},
    Vector3{0.0f, 0.1f, 0.45f}, Vector3{0.0f, 0.1f, -0.45f}};
constexpr int MostPointsInSight = 1; // while the hole counts as hidden

constexpr float SecondsBetweenLooks = 0.1f;
constexpr float Patience = 0.75f; // Seconds: a giant that falls in hides the hole nearly as long.
constexpr float FadeSeconds = 0.25f;

} // namespace

bool HiddenHoleMarker::IsHidden() const
{
    const Vector3 eye = camera->GetTransform().Position();
    const uint32_t things = Engine::Layers::Mask("CollectableObjects");
    const auto isInSight = [&](Vector3 point) {
        // Not the other way round: a ray that begins inside a thing doesn't hit it, and the hole may be under a giant.
        const Vector3 way = GetTransform().ToWorld(point) - eye;
        return !Engine::Physics::RayCast(eye, way, way.Length(), things);
    };
    return std::ranges::count_if(Points, isInSight) <= MostPointsInSight;
}

void HiddenHoleMarker::Update()
{
    const float step = Engine::Clock::FrameTime();
    untilNextLook -= step;
    if (untilNextLook <= 0.0f) {
        untilNextLook = SecondsBetweenLooks;
        isHidden = IsHidden();
    }
    hiddenFor = isHidden ? hiddenFor + step : 0.0f;
    strength = Engine::MoveTowards(strength, hiddenFor > Patience ? 1.0f : 0.0f, step / FadeSeconds);
    mark->GetSceneObject().SetActive(strength > 0.0f);
    mark->tint.a = strength;
}

void HiddenHoleMarker::Disabled()
{
    if (mark)
        mark->GetSceneObject().SetActive(false);
}

void HiddenHoleMarker::Describe(TypeDescription<HiddenHoleMarker>& type)
{
    type.Is<Component>().Stored<&HiddenHoleMarker::camera>("camera").Stored<&HiddenHoleMarker::mark>("mark");
}

} // namespace Client::Quarlow
