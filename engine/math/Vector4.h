#pragma once

namespace Engine {

/// Four numbers for a shader.
struct Vector4 {
    float x = 0.0f;
    float y = 0.0f;
    float z = 0.0f;
    float w = 0.0f;

    bool operator==(const Vector4&) const = default;
};

} // namespace Engine
