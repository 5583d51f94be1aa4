#pragma once

#include "engine/math/Vector2.h"

namespace Engine {

/// x to the right, y up, z forward: a left-handed space.
struct Vector3 {
    float x = 0.0f;
    float y = 0.0f;
    float z = 0.0f;

    static const Vector3 Zero;
    static const Vector3 One;
    static const Vector3 Right;
    static const Vector3 Up;
    static const Vector3 Forward;

    float Length() const;
    float SquaredLength() const { return x * x + y * y + z * z; }
    /// Length 1, or zero for a vector of length 1e-5 and less.
    Vector3 Normalized() const;
    bool IsFinite() const;

    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    Vector3& operator*=(float factor) { return *this = *this * factor; }

    friend Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend Vector3 operator*(Vector3 a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
    friend Vector3 operator*(float factor, Vector3 a) { return a * factor; }
    friend Vector3 operator/(Vector3 a, float divisor) { return {a.x / divisor, a.y / divisor, a.z / divisor}; }
    /// Equal up to a squared distance of 1e-10.
    friend bool operator==(Vector3 a, Vector3 b) { return (a - b).SquaredLength() < 1e-10f; }
};

inline constexpr Vector3 Vector3::Zero = {0.0f, 0.0f, 0.0f};
inline constexpr Vector3 Vector3::One = {1.0f, 1.0f, 1.0f};
inline constexpr Vector3 Vector3::Right = {1.0f, 0.0f, 0.0f};
inline constexpr Vector3 Vector3::Up = {0.0f, 1.0f, 0.0f};
inline constexpr Vector3 Vector3::Forward = {0.0f, 0.0f, 1.0f};

float Dot(Vector3 a, Vector3 b);
Vector3 Cross(Vector3 a, Vector3 b);
float Distance(Vector3 a, Vector3 b);
Vector3 Min(Vector3 a, Vector3 b);
Vector3 Max(Vector3 a, Vector3 b);
Vector3 Lerp(Vector3 from, Vector3 to, float factor);
Vector3 LerpFree(Vector3 from, Vector3 to, float factor);
Vector3 MoveTowards(Vector3 current, Vector3 target, float step);
/// Turns `current` towards `target` by at most `degrees` and changes its length by at most `lengthStep`.
Vector3 RotateTowards(Vector3 current, Vector3 target, float degrees, float lengthStep);
/// 0..180 degrees; 0 when the product of the lengths is below 1e-15.
float AngleBetween(Vector3 a, Vector3 b);
/// The same, negative when the turn from `a` to `b` goes against `axis`.
float SignedAngleBetween(Vector3 a, Vector3 b, Vector3 axis);

} // namespace Engine
