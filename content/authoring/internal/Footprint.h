#pragma once

#include "content/authoring/AuthoringNames.h"

#include <array>

namespace LevelEditing {

/// The ground that something covers: what lies both in its circle and in its turned rectangle.
struct Footprint {
    Vector2 middle;
    float radius = 0.0f;
    Vector2 half;
    Vector2 right = {1.0f, 0.0f}; // the rectangle's own x

    static Footprint Circle(Vector2 middle, float radius) { return {middle, radius, Vector2::One * radius}; }
    /// Of a patch or a thing, where it is.
    static Footprint Of(const Element& element);

    float ReachAlong(Vector2 axis) const;
    bool Meets(const Footprint& other) const;
    /// Of the upright rectangle round it.
    std::array<Vector2, 4> Corners() const;
    /// Whether that rectangle holds the point, when it is wider by the margin on each side. The walls round a lesson's
    /// cover run along it, however the cover is turned.
    bool IsFencedIn(Vector2 point, float margin) const;

private:
    Vector2 Forward() const { return {-right.y, right.x}; }
};

} // namespace LevelEditing
