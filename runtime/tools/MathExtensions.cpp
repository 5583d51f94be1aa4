/*
 * Works out angles, averages, normals and bounds from the values passed in, and keeps no state.
 */
#include "runtime/tools/MathExtensions.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <cmath>
#include <numeric>

using Engine::Rect;
using Engine::Vector2;

namespace {

// The start value 0.0f makes the sum a float, so integers neither overflow nor divide as integers:
// 1 and 2 give 1.5.
template <class Numbers> float AverageOf(const Numbers& numbers)
{
    return std::accumulate(numbers.begin(), numbers.end(), 0.0f) / static_cast<float>(numbers.size());
}

} // namespace

float MathExtensions::DirectionToDegrees(Vector2 dir)
{
    const float degrees = std::atan2(dir.y, dir.x) * Engine::RadiansToDegrees;
    // atan2 gives -180 to 180 degrees, so (0, -1) comes out as -90 and becomes 270.
    return degrees < 0.0f ? std::fmod(degrees + 360.0f, 360.0f) : degrees; // A hair below 0 rounds to 360.
}

float MathExtensions::Average(const std::vector<int32_t>& numbers)
{
    return AverageOf(numbers);
}

float MathExtensions::Average(const std::vector<float>& numbers)
{
    return AverageOf(numbers);
}

float MathExtensions::Average(const std::deque<float>& numbers)
{
    return AverageOf(numbers);
}

Vector2 Vector2Extensions::GetNormal(Vector2 v)
{
    const Vector2 direction = v.Normalized();
    // A quarter turn counter-clockwise: (3, 0) gives (0, 1).
    return {-direction.y, direction.x};
}

Rect KorvaneModules::RuntimeTools::RectUtils::GetBounds(std::span<const Rect> rects)
{
    if (rects.empty())
        return {};
    // Starting from the first rectangle, not from zero, keeps the origin out of the bounds.
    Engine::Vector2 min = rects.front().Min();
    Engine::Vector2 max = rects.front().Max();
    for (const Rect& rect : rects) {
        min = {std::min(min.x, rect.XMin()), std::min(min.y, rect.YMin())};
        max = {std::max(max.x, rect.XMax()), std::max(max.y, rect.YMax())};
    }
    return Rect::FromMinMax(min, max);
}
