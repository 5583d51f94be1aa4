#pragma once

#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"

#include <cstdint>
#include <deque>
#include <span>
#include <vector>

class MathExtensions {
public:
    /// Counter-clockwise from the x axis: 0 and more, below 360.
    static float DirectionToDegrees(Engine::Vector2 dir);

    // Summed in single precision; not a number for none.
    static float Average(const std::vector<int32_t>& numbers);
    static float Average(const std::vector<float>& numbers);
    static float Average(const std::deque<float>& numbers);
};

class Vector2Extensions {
public:
    /// x divided by y; 0 when y is 0.
    static float Aspect(Engine::Vector2 v) { return v.y == 0.0f ? 0.0f : v.x / v.y; }
    /// To its left and of length 1; zero for one that has next to no length.
    static Engine::Vector2 GetNormal(Engine::Vector2 v);
};

class RectExtensions {
public:
    static Engine::Vector2 TopLeft(const Engine::Rect& r) { return {r.XMin(), r.YMax()}; }
    static Engine::Vector2 TopRight(const Engine::Rect& r) { return r.Max(); }
    static Engine::Vector2 BottomLeft(const Engine::Rect& r) { return r.Min(); }
    static Engine::Vector2 BottomRight(const Engine::Rect& r) { return {r.XMax(), r.YMin()}; }
    static Engine::Vector2 Size(const Engine::Rect& r) { return r.Size(); }
};

namespace KorvaneModules::RuntimeTools {

class RectUtils {
public:
    /// The smallest that holds them all; the zero rectangle for none.
    static Engine::Rect GetBounds(std::span<const Engine::Rect> rects);
};

/// Below 0 when `a` comes first. In 64 bits, where the difference always fits.
class SortUtils {
public:
    static int64_t AscendingSort(int32_t a, int32_t b) { return int64_t{a} - b; }
    static int64_t DescendingSort(int32_t a, int32_t b) { return int64_t{b} - a; }
};

} // namespace KorvaneModules::RuntimeTools
