/*
 * Small helpers for single numbers: blending, angles, wrapping and rounding. The clamped forms
 * build on the free ones, and the four roundings to int32 all end in ToInt, which settles what
 * doesn't fit.
 */
#include "engine/math/Numbers.h"

#include <algorithm>
#include <cfenv>
#include <cmath>
#include <limits>

namespace Engine {

namespace {

// Casting a double outside the int32 range is undefined, so the range is tested before the cast.
int32_t ToInt(double whole)
{
    // Written so that not-a-number fails the test too.
    return whole >= -2147483648.0 && whole <= 2147483647.0 ? static_cast<int32_t>(whole)
                                                           : std::numeric_limits<int32_t>::min();
}

} // namespace

float Clamp01(float value)
{
    return std::clamp(value, 0.0f, 1.0f);
}

float Lerp(float from, float to, float factor)
{
    return LerpFree(from, to, Clamp01(factor));
}

float LerpFree(float from, float to, float factor)
{
    // Rounding can leave the result at factor 1 slightly off `to`.
    return from + (to - from) * factor;
}

float InverseLerp(float from, float to, float value)
{
    return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

float MoveTowards(float current, float target, float step)
{
    // The first test stops the overshoot; otherwise copysign gives the step its direction, so 10
    // towards 4 by 2 gives 8.
    return std::abs(target - current) <= step ? target : current + std::copysign(step, target - current);
}

float DeltaAngle(float from, float to)
{
    // From 350 to 10 the difference -340 wraps to 20; from 10 to 350 it is 340, which becomes -20.
    const float delta = Repeat(to - from, 360.0f);
    return delta > 180.0f ? delta - 360.0f : delta;
}

float Repeat(float value, float length)
{
    // floor, unlike a cut towards zero, lifts negatives: -30 in 360 gives 330. A tiny negative
    // value can round up to `length` itself.
    return std::clamp(value - std::floor(value / length) * length, 0.0f, length);
}

bool Approximately(float a, float b)
{
    const float larger = std::max(std::abs(a), std::abs(b));
    // The tolerance grows with the numbers; the tiny lower bound lets two zeros pass the strict
    // comparison.
    return std::abs(b - a) < std::max(1e-6f * larger, 8.0f * std::numeric_limits<float>::denorm_min());
}

int32_t RoundToInt(double value)
{
    return ToInt(std::nearbyint(value)); // The process never leaves the rounding mode "to nearest, halves to even".
}

int32_t FloorToInt(double value)
{
    return ToInt(std::floor(value));
}

int32_t CeilToInt(double value)
{
    return ToInt(std::ceil(value));
}

int32_t CutToInt(double value)
{
    return ToInt(std::trunc(value));
}

} // namespace Engine
