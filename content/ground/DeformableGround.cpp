/*
 * Keeps a fine plane where the camera's line of sight meets the ground. Initialize places the
 * height map camera, builds the plane and derives vertexSnap, the length of one map pixel;
 * LateUpdate then moves the plane in steps of that length. Until Initialize has supplied a camera,
 * LateUpdate does nothing.
 */
#include "content/ground/DeformableGround.h"

#include "content/ground/ProceduralPlane.h"
#include "engine/math/Numbers.h"
#include "engine/math/Plane.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Client {

namespace {

// The square that the height map covers; Shaders/Snow.glsl looks it up there.
constexpr Vector3 MapCenter = {40.0f, 0.0f, 40.0f};
constexpr float MapSide = 84.0f;

constexpr Vector2 PlaneSize = {20.0f, 40.0f};

} // namespace

void DeformableGround::Initialize(Handle<Engine::Camera> cameraToFollow, Ref<Engine::Material> material)
{
    worldCamera = std::move(cameraToFollow);
    cameraForHeightmap->GetTransform().SetPosition(MapCenter);
    // Half the side, since the size is measured from the middle of the view: 42 covers the 84
    // units.
    cameraForHeightmap->orthographicSize = MapSide * 0.5f;
    // 84 units over 512 pixels make steps of about 0.164. The lower limit of 1 avoids dividing by
    // zero.
    vertexSnap = MapSide / static_cast<float>(std::max(heightMapPixelSize, 1));

    planeToMove->segmentSize = vertexSnap;
    planeToMove->totalWidth = PlaneSize.x;
    planeToMove->totalHeight = PlaneSize.y;
    planeToMove->GeneratePlane();
    planeToMove->GetSceneObject().Find<Engine::MeshDrawer>()->SetSharedMaterial(std::move(material));
}

float DeformableGround::Quantize(float value, float amount)
{
    // With an amount of 0.25, a value of 0.4 becomes 1.6 steps, is rounded to 2 and comes back as
    // 0.5.
    return amount > 0.0f ? std::nearbyint(value / amount) * amount : value;
}

std::optional<Vector3> DeformableGround::LookPointOnXZPlane(Vector3 position, Vector3 forward)
{
    if (Engine::Approximately(forward.y, 0.0f))
        return std::nullopt;
    const std::optional<float> way = Engine::Plane().Hit(position, forward);
    return way ? std::optional(position + forward * *way) : std::nullopt;
}

void DeformableGround::LateUpdate()
{
    if (!worldCamera)
        return;
    const Transform& eye = worldCamera->GetTransform();
    // Without a hit, as when looking at the horizon, the plane goes under the camera itself. Only
    // x and z are used.
    const Vector3 look = LookPointOnXZPlane(eye.Position(), eye.Forward()).value_or(eye.Position());
    // The offset is added after rounding, so 0.5 shifts the plane by half a pixel at each position
    // alike.
    const auto snapped = [this](float value) { return Quantize(value, vertexSnap) + vertexSnap * sample_offset; };
    planeToMove->GetTransform().SetPosition({snapped(look.x), groundY, snapped(look.z) + zOffset});
}

void DeformableGround::Describe(TypeDescription<DeformableGround>& type)
{
    type.Is<Component>()
        .ExecutionOrder(10) // The camera has moved by then.
        .Stored<&DeformableGround::cameraForHeightmap>("cameraForHeightmap")
        .Stored<&DeformableGround::planeToMove>("planeToMove")
        .Stored<&DeformableGround::groundY>("groundY")
        .Stored<&DeformableGround::heightMapPixelSize>("heightMapPixelSize")
        .Stored<&DeformableGround::sample_offset>("sample_offset")
        .Stored<&DeformableGround::zOffset>("zOffset");
}

} // namespace Client
