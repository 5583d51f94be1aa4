#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <optional>

class ProceduralPlane;

namespace Engine {
class Camera;
class Material;
} // namespace Engine

namespace Client {

/// Ground that keeps traces: a fine plane whose material presses it in by a height map. The plane is much smaller
/// than a level and stays where the player looks. It moves by whole pixels of the map, or the traces would swim.
class DeformableGround final : public Component {
public:
    /// Looks straight down and draws the height map.
    Handle<Engine::Camera> cameraForHeightmap;
    Handle<ProceduralPlane> planeToMove;
    float groundY = 0.0f;
    /// Pixels along a side of the height map; counts as 1 at least.
    int32_t heightMapPixelSize = 512;
    /// Pixels that are added to the plane's x and z.
    float sample_offset = 0.0f;
    float zOffset = 0.0f;

    /// Once, right after it was made.
    void Initialize(Handle<Engine::Camera> cameraToFollow, Ref<Engine::Material> material);

    /// To the nearest multiple, halves to the even one. An amount that is not above 0 changes nothing.
    static float Quantize(float value, float amount);
    /// Where the ray meets the height 0; none when it runs level or away from it.
    static std::optional<Vector3> LookPointOnXZPlane(Vector3 position, Vector3 forward);

    void LateUpdate() override;

    static void Describe(TypeDescription<DeformableGround>& type);

private:
    Handle<Engine::Camera> worldCamera;
    float vertexSnap = 0.0f; // one pixel of the height map, in the world
};

} // namespace Client
