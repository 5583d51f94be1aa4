#pragma once

#include "engine/math/Box.h"
#include "engine/math/Rect.h"
#include "engine/render/internal/GpuMesh.h"

#include <cstdint>
#include <vector>

namespace Engine {

class Camera;
class Drawer;
class Light;
class Mesh;
class MeshDrawer;
class Particles;

/// A mesh in the world with what was worked out when it last changed.
struct MeshItem {
    MeshDrawer* drawer = nullptr; // null once removed
    const Mesh* mesh = nullptr;
    uint32_t meshRevision = 0;
    uint32_t placementRevision = 0;
    uint32_t layerBit = 0;
    Color tint;
    MeshInstance instance;
    Box box;
    float radius = 0.0f;
    bool isMirrored = false;
    bool castsShadow = false;
    /// Where its shadow lies in the shadow map's plane; empty: nowhere.
    Rect shadow;
    /// Since its shadow was drawn, and far enough for that to follow.
    bool hasMoved = false;
    Matrix4 shadowPlacement;
};

/// What is enabled in the scene and takes part in the picture, in order of enabling. Components enter and leave by
/// themselves; without a renderer nobody keeps the list.
class RenderList {
public:
    RenderList();
    ~RenderList();
    RenderList(const RenderList&) = delete;

    static void Add(Camera& camera);
    static void Add(Light& light);
    static void Add(Drawer& drawer);
    static void Remove(Camera& camera);
    static void Remove(Light& light);
    static void Remove(Drawer& drawer);

    /// Takes out what was destroyed in this frame, and closes the gaps. Each frame, with graphics or without.
    void DropDead();
    /// Brings the meshes up to date with their objects. After that, before cameras draw.
    void Refresh();

    const std::vector<Camera*>& Cameras() const { return cameras; }
    const std::vector<Light*>& Lights() const { return lights; }
    std::vector<MeshItem>& Meshes() { return meshes; }
    const std::vector<Particles*>& Effects() const { return effects; }
    /// Shadows of what has left since the last refresh.
    std::vector<Rect>& LostShadows() { return lostShadows; }

private:
    std::vector<Camera*> cameras;
    std::vector<Light*> lights;
    std::vector<MeshItem> meshes;
    std::vector<Particles*> effects;
    std::vector<Rect> lostShadows;
};

} // namespace Engine
