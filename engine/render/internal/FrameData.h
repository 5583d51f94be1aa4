#pragma once

#include "engine/math/Matrix4.h"
#include "engine/math/Vector4.h"

namespace Engine {

class Camera;

// What shaders know without asking a material; Shaders/Common.glsl declares the same blocks.

struct FrameData {
    Matrix4 worldToClip;
    Vector4 cameraPosition;
    Vector4 cameraForward; // w: 1 for a perspective camera
    Vector4 hole; // centre and radius
    Vector4 time; // x: game time in seconds, y: frame time
};

/// Keeps the frame data on the card.
class FrameBlock {
public:
    FrameBlock();
    ~FrameBlock();
    FrameBlock(const FrameBlock&) = delete;

    void Set(const Camera& camera) const;
    /// For what is drawn without a camera.
    void Set(const Matrix4& worldToClip) const;
    /// For what is placed in pixels of the screen.
    void SetScreen() const;

private:
    void Send(const FrameData& data) const;
    unsigned buffer = 0;
};

struct SunData {
    Matrix4 worldToShadow; // 0..1 in the map
    Vector4 toSun; // w: strength of the shadows
    Vector4 sunColor;
    Vector4 skyColor;
    Vector4 groundColor;
    Vector4 shadowTexel; // x: size of one in the map, y: in the world
};

} // namespace Engine
