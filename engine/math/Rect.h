/*
 * Holds a rectangle as its lower left corner and its size, and derives the other edges from these,
 * so changing `x` or `y` moves it whole.
 */
#pragma once

#include "engine/math/Vector2.h"

namespace Engine {

/// A rectangle with `yMin` at the bottom.
struct Rect {
    float x = 0.0f;
    float y = 0.0f;
    float width = 0.0f;
    float height = 0.0f;

    // The corners are not sorted: a `min` beyond `max` gives a negative size, and such a rectangle
    // contains no point.
    static Rect FromMinMax(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    float XMin() const { return x; }
    float XMax() const { return x + width; }
    float YMin() const { return y; }
    float YMax() const { return y + height; }
    Vector2 Min() const { return {x, y}; }
    Vector2 Max() const { return {x + width, y + height}; }
    Vector2 Size() const { return {width, height}; }
    Vector2 Center() const { return {x + width * 0.5f, y + height * 0.5f}; }
    // Lower edges belong, upper ones don't, so a point on the border of two adjoining rectangles
    // counts for one only.
    bool Contains(Vector2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }

    bool operator==(const Rect&) const = default;
};

} // namespace Engine
