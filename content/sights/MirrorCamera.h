#pragma once

#include "engine/core/Handle.h"
#include "engine/core/Ref.h"
#include "engine/math/Plane.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace Engine {
class Camera;
class Drawer;
class RenderTexture;
} // namespace Engine

/// Draws, once in every frame, what the main camera would see in a mirror. The picture is clear where there is nothing.
/// For a camera that looks down more steeply than 45 degrees, left and right are exchanged in it.
class MirrorCamera final : public Engine::Component {
public:
    /// By the start at the latest; the world fills it in for its elements. Without one there is no picture.
    Engine::Handle<Engine::Camera> mainCamera;
    Engine::Plane plane;
    Engine::Ref<Engine::RenderTexture> renderTexture;
    /// The camera's pipeline variant, by which a `BlurRendererFeature` knows it.
    int32_t rendererIndex = 0;
    /// What shows the picture, flat on the ground. With it only what stands on it or near it is drawn, not the whole
    /// level once more.
    Engine::Handle<Engine::Drawer> surface;

    /// Puts its camera behind the mirror, opposite the main one.
    void MirrorPosition() const;

    void Start() override;
    void LateUpdate() override;
    void Destroyed() override;

    static void Describe(Engine::TypeDescription<MirrorCamera>& type);

private:
    Engine::Handle<Engine::Camera> mirrorCamera; // never enabled
};
