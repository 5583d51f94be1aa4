#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Box.h"
#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class RenderTexture;

enum class CameraClear { ColorAndDepth, DepthOnly, Nothing };
enum class CameraKind { Base, Overlay };
void Describe(TypeDescription<CameraClear>& type);
void Describe(TypeDescription<CameraKind>& type);

/// Draws what it sees, along its +z. Enabled cameras draw by depth, later ones over earlier ones; those with a
/// target texture come before those of the screen.
class Camera final : public Component {
public:
    bool orthographic = false;
    /// Vertical angle in degrees.
    float fieldOfView = 60.0f;
    /// Half the height of what an orthographic camera sees. Unless set, that of the canvas drawn through it.
    std::optional<float> orthographicSize;
    /// May be negative for an orthographic camera.
    float nearPlane = 0.3f;
    float farPlane = 1000.0f;
    CameraClear clear = CameraClear::ColorAndDepth;
    Color backgroundColor = Color::Black;
    /// Bits of the layers that it draws.
    uint32_t layerMask = ~0u;
    /// With one, it draws only what reaches into that part of the world.
    std::optional<Box> onlyWithin;
    float depth = 0.0f;
    CameraKind kind = CameraKind::Base;
    std::vector<Handle<Camera>> overlays; // kept only; the order of drawing is that of the depths
    int pipelineVariant = 0;
    /// What it draws into; none: the screen.
    Ref<RenderTexture> targetTexture;

    // Of its target.
    int PixelWidth() const;
    int PixelHeight() const;
    /// Width to height: that of its target, unless set.
    float Aspect() const;
    void SetAspect(std::optional<float> value) { aspect = value; }
    /// Half height in use, see `orthographicSize`.
    float HalfHeight() const;
    void CopySettingsFrom(const Camera& other);
    /// Draws inside the call, enabled or not, with the shadows of the last frame. Not while a camera is drawing.
    void Render() const;

    /// x and y 0..1 from the bottom left, z the distance in front, negative behind.
    Vector3 WorldToViewport(Vector3 point) const;
    Vector3 ViewportToWorld(Vector3 point) const;
    /// The same in pixels of its target.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    /// View space looks along -z.
    Matrix4 WorldToCamera() const;
    Matrix4 Projection() const;

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Camera>& type);

private:
    std::optional<float> aspect;
};

} // namespace Engine
