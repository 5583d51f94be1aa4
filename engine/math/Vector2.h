/*
 * A pair of floats with arithmetic by component, passed by value. Equality has a tolerance and so
 * doesn't carry over: x values of 0, 8e-6 and 16e-6 are equal in neighbouring pairs, but the first
 * and last differ. That makes it unfit for keys in sorted or hashed containers.
 */
#pragma once

namespace Engine {

struct Vector2 {
    float x = 0.0f;
    float y = 0.0f;

    static const Vector2 Zero;
    static const Vector2 One;

    float Length() const;
    // Spares the square root; to compare with a distance, square that distance as well.
    float SquaredLength() const { return x * x + y * y; }
    /// Length 1, or zero for a vector of length 1e-5 and less.
    Vector2 Normalized() const;

    Vector2 operator-() const { return {-x, -y}; }
    // The compound forms go through the plain operators, so the arithmetic is written only once.
    Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    Vector2& operator*=(float factor) { return *this = *this * factor; }

    friend Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    // Component by component, as for scaling by axis; the scalar product is Dot.
    friend Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vector2 operator*(Vector2 a, float factor) { return {a.x * factor, a.y * factor}; }
    friend Vector2 operator*(float factor, Vector2 a) { return a * factor; }
    friend Vector2 operator/(Vector2 a, float divisor) { return {a.x / divisor, a.y / divisor}; }
    /// Equal up to a squared distance of 1e-10.
    friend bool operator==(Vector2 a, Vector2 b) { return (a - b).SquaredLength() < 1e-10f; }
};

// Defined after the struct because the type is incomplete inside its own body; `inline` lets many
// sources include the header.
inline constexpr Vector2 Vector2::Zero = {0.0f, 0.0f};
inline constexpr Vector2 Vector2::One = {1.0f, 1.0f};

float Dot(Vector2 a, Vector2 b);
float Distance(Vector2 a, Vector2 b);
Vector2 Lerp(Vector2 from, Vector2 to, float factor);
Vector2 LerpFree(Vector2 from, Vector2 to, float factor);
Vector2 MoveTowards(Vector2 current, Vector2 target, float step);
/// 0..180 degrees; 0 when a length is next to nothing.
float AngleBetween(Vector2 a, Vector2 b);

} // namespace Engine
