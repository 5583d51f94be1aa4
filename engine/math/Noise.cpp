#include "engine/math/Noise.h"

#include "engine/math/Numbers.h"

#include <cmath>
#include <cstdint>

namespace Engine {

namespace {

/// The height at (x, y) of the slope that runs through a corner of the grid; they count from that corner.
float Slope(uint32_t column, uint32_t row, float x, float y)
{
    uint32_t mixed = column * 0x9E3779B1u ^ row * 0x85EBCA77u;
    mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
    const float angle = static_cast<float>(mixed >> 24) * (2.0f * Pi / 256.0f);
    return std::cos(angle) * x + std::sin(angle) * y;
}

/// From 0 to 1, without a kink at either end.
float Ease(float part)
{
    return part * part * part * (part * (part * 6.0f - 15.0f) + 10.0f);
}

} // namespace

float SmoothNoise(float x, float y)
{
    const auto column = static_cast<uint32_t>(FloorToInt(x));
    const auto row = static_cast<uint32_t>(FloorToInt(y));
    x -= std::floor(x);
    y -= std::floor(y);
    const float lower = Lerp(Slope(column, row, x, y), Slope(column + 1, row, x - 1.0f, y), Ease(x));
    const float upper =
        Lerp(Slope(column, row + 1, x, y - 1.0f), Slope(column + 1, row + 1, x - 1.0f, y - 1.0f), Ease(x));
    constexpr float Highest = 0.70711f; // that four slopes reach in the middle of a cell
    return 0.5f + 0.5f * Lerp(lower, upper, Ease(y)) / Highest;
}

} // namespace Engine
