#pragma once

#include "engine/math/Matrix4.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/ShadowTiles.h"

#include <vector>

namespace Engine {

class Camera;
class Light;
class RenderList;
struct MeshItem;
class Shaders;

/// How far everything is from the sun, seen from the sun. It covers far more than the camera sees and is kept from
/// frame to frame: only what comes into view or moves in it is drawn, together with its neighbours.
class ShadowMap {
public:
    explicit ShadowMap(int size);
    ~ShadowMap();
    ShadowMap(const ShadowMap&) = delete;

    /// `coarse`: draws the simplest form of each mesh.
    void Update(const Light& sun, const Camera& camera, RenderList& list, Shaders& shaders, bool coarse,
        Renderer::Statistics& statistics);
    /// For frames without `Update`, in which it misses what moves: the next one begins anew.
    void Forget(RenderList& list);
    void Bind(int unit) const;
    /// False as long as nothing throws a shadow.
    bool HasShadows() const { return region.width > 0.0f; }

    /// From the world to 0..1 in the map.
    Matrix4 WorldToMap() const;
    float TexelInMap() const { return 1.0f / static_cast<float>(size); }
    float TexelInWorld() const { return region.width / static_cast<float>(size); }

private:
    /// Only with the first shadow: the map is large, and the game starts without a sun.
    void MakeOnCard();
    void BeginDrawing();
    /// The corners of what the camera sees near the ground, as the sun sees them.
    std::vector<Vector2> Seen(const Camera& camera) const;
    Rect ShadowOf(const MeshItem& item) const;
    /// Lays the map out anew, and empty, when it no longer suits the view.
    void ChooseRegion(const Rect& seen, const Rect& casters);
    Matrix4 WorldToClip() const;
    void DrawAgain(const std::vector<ShadowTiles::Run>& due, const Light& sun, RenderList& list, Shaders& shaders,
        bool coarse, Renderer::Statistics& statistics);

    int size;
    unsigned texture = 0;
    unsigned framebuffer = 0;
    unsigned instanceBuffer = 0;
    unsigned sunBuffer = 0;

    Quaternion rotation;
    bool isForgotten = true;
    Rect region;
    ShadowTiles tiles;
    float middleDepth = 0.0f;
};

} // namespace Engine
