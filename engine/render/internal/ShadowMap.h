#pragma once

#include "engine/core/Matrix4.h"
#include "engine/core/Quaternion.h"
#include "engine/core/Rect.h"
#include "engine/render/Renderer.h"

#include <vector>

namespace Engine {

class Camera;
class Light;
class RenderList;
struct MeshItem;
class Shaders;

/// How far everything is from the sun, seen from the sun. It covers more than the camera sees and is kept from frame to
/// frame: only what moved is drawn again, together with its neighbours.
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
    /// What the camera sees near the ground, as the sun sees it.
    Rect Seen(const Camera& camera) const;
    Rect ShadowOf(const MeshItem& item) const;
    /// True when everything has to be drawn again.
    bool ChooseRegion(const Rect& seen, const Rect& casters);
    Matrix4 WorldToClip() const;
    void Clear(const Rect& part) const;
    void DrawAgain(const std::vector<Rect>& spots, const Light& sun, RenderList& list, Shaders& shaders, bool coarse,
        Renderer::Statistics& statistics);

    int size;
    unsigned texture = 0;
    unsigned framebuffer = 0;
    unsigned instanceBuffer = 0;
    unsigned sunBuffer = 0;

    Quaternion rotation;
    bool isForgotten = true;
    Rect region;
    float middleDepth = 0.0f;
};

} // namespace Engine
