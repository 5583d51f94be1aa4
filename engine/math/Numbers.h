#pragma once

#include <cstdint>

namespace Engine {

constexpr float Pi = 3.14159265f;
constexpr float DegreesToRadians = Pi / 180.0f;
constexpr float RadiansToDegrees = 180.0f / Pi;

float Clamp01(float value);
/// `factor` is held to 0..1.
float Lerp(float from, float to, float factor);
float LerpFree(float from, float to, float factor);
/// Where `value` lies between `from` and `to`, held to 0..1; 0 when both are the same.
float InverseLerp(float from, float to, float value);
/// Towards `target` by at most `step`, never past it.
float MoveTowards(float current, float target, float step);
/// The short way between two angles, -180..180 degrees.
float DeltaAngle(float from, float to);
/// `value` modulo `length`, never negative.
float Repeat(float value, float length);

/// Equal up to the noise of single precision.
bool Approximately(float a, float b);

/// To the nearest whole number, halves to even. Not-a-number and what doesn't fit give -2147483648.
int32_t RoundToInt(double value);
int32_t FloorToInt(double value);
int32_t CeilToInt(double value);
/// Cut towards zero, with the same answer for what doesn't fit.
int32_t CutToInt(double value);

/// Sums and products of int32 that wrap round instead of being undefined.
constexpr int32_t WrappingAdd(int32_t a, int32_t b)
{
    return static_cast<int32_t>(static_cast<uint32_t>(a) + static_cast<uint32_t>(b));
}
constexpr int32_t WrappingMultiply(int32_t a, int32_t b)
{
    return static_cast<int32_t>(static_cast<uint32_t>(a) * static_cast<uint32_t>(b));
}

} // namespace Engine
