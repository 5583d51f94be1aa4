#pragma once

#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

#include <array>
#include <cstdint>

namespace Engine {

/// The generator that all of play shares. The same seed gives the same sequence on every machine.
class Random {
public:
    static void Seed(int32_t seed);
    static void SeedFromClock();

    /// 0..1, both ends possible.
    static float Value();
    /// `min` included, `max` not; `min` when they are equal.
    static int32_t Range(int32_t min, int32_t max);
    /// Both ends possible.
    static float Range(float min, float max);
    static Vector2 InUnitDisc();
    static Vector3 InUnitSphere();
    static Vector3 OnUnitSphere();
};

/// A generator of one's own. Its sequence for a seed is fixed for ever: stored seeds rely on it.
class SeededRandom {
public:
    explicit SeededRandom(int32_t seed);

    /// 0..1, 1 excluded.
    double NextDouble();
    /// 0 .. 2147483646.
    int32_t Next();
    /// `min` included, `max` not.
    int32_t Next(int32_t min, int32_t max);

private:
    std::array<int32_t, 56> table{};
    int position = 0;
    int other = 21;
};

} // namespace Engine
