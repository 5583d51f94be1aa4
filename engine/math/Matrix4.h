#pragma once

#include "engine/math/Quaternion.h"

#include <array>
#include <cstddef>

namespace Engine {

/// Columns one after another, as OpenGL takes them; vectors are columns.
struct Matrix4 {
    std::array<float, 16> m = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix4 Placement(Vector3 position, Quaternion rotation, Vector3 scale);
    /// For a view space that looks along -z; depth runs from -1 at `near` to 1 at `far`.
    static Matrix4 Perspective(float verticalDegrees, float aspect, float near, float far);
    static Matrix4 Orthographic(float left, float right, float bottom, float top, float near, float far);

    float& At(int row, int column) { return m[static_cast<std::size_t>(column * 4 + row)]; }
    float At(int row, int column) const { return m[static_cast<std::size_t>(column * 4 + row)]; }

    Vector3 TransformPoint(Vector3 point) const;
    /// Without the translation.
    Vector3 TransformDirection(Vector3 direction) const;
    /// Point with division by w; `w` receives it when asked for.
    Vector3 Project(Vector3 point, float* w = nullptr) const;
    /// A matrix without inverse gives the identity.
    Matrix4 Inverse() const;

    friend Matrix4 operator*(const Matrix4& a, const Matrix4& b);
};

} // namespace Engine
