#pragma once

#include "engine/math/Vector3.h"

namespace Engine {

/// A rotation. In a product the right factor acts first: parent * child.
struct Quaternion {
    float x = 0.0f;
    float y = 0.0f;
    float z = 0.0f;
    float w = 1.0f;

    static const Quaternion Identity;

    /// Degrees, about z first, then x, then y. +90 about y turns forward to the right.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion Euler(float x, float y, float z) { return Euler({x, y, z}); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    /// Turns +z to `forward`, with +y as near to `up` as can be. A zero `forward` gives the identity.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up);
    /// The shortest turn that takes one direction to another.
    static Quaternion FromTo(Vector3 from, Vector3 to);

    /// Degrees in [0, 360).
    Vector3 EulerAngles() const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    friend Quaternion operator*(Quaternion parent, Quaternion child);
    friend Vector3 operator*(Quaternion rotation, Vector3 vector);
    friend bool operator==(Quaternion a, Quaternion b);
};

inline constexpr Quaternion Quaternion::Identity = {0.0f, 0.0f, 0.0f, 1.0f};

float Dot(Quaternion a, Quaternion b);
/// Degrees between two rotations.
float AngleBetween(Quaternion a, Quaternion b);
/// `factor` is held to 0..1; takes the shorter way.
Quaternion Slerp(Quaternion from, Quaternion to, float factor);
Quaternion RotateTowards(Quaternion current, Quaternion target, float degrees);

} // namespace Engine
