/*
 * Two separate generators of random numbers. Random draws from one shared state, which every draw
 * moves on, so an added, dropped or reordered call changes all that follows. SeededRandom keeps a
 * table of its own and is untouched by that. In both, the sequence follows from the seed, and the
 * exact integer steps must stay as they are.
 */
#include "engine/math/Random.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"

#include <cmath>
#include <cstdlib>
#include <limits>
#include <stdexcept>

namespace Engine {

namespace {

/// xorshift128; its four words come from the seed through a multiplicative generator.
std::array<uint32_t, 4> state = {1, 1812433254, 1900727105, 1208447044};

// Shifts the four words down by one and returns the new last one. Four zero words would yield
// zeros for ever; Seed can't leave them so, as a zero word is followed by 1.
uint32_t NextBits()
{
    const uint32_t mixed = state[0] ^ (state[0] << 11);
    state = {state[1], state[2], state[3], state[3] ^ (state[3] >> 19) ^ mixed ^ (mixed >> 8)};
    return state[3];
}

} // namespace

void Random::Seed(int32_t seed)
{
    state[0] = static_cast<uint32_t>(seed);
    for (size_t i = 1; i < state.size(); ++i)
        state[i] = state[i - 1] * 1812433253u + 1u;
}

void Random::SeedFromClock()
{
    Seed(static_cast<int32_t>(Clock::UtcTicks() / 10'000));
}

float Random::Value()
{
    // 23 bits fit a float exactly, and dividing by the largest such value is what makes 1
    // possible.
    return static_cast<float>(NextBits() & 0x7FFFFF) / static_cast<float>(0x7FFFFF);
}

int32_t Random::Range(int32_t min, int32_t max)
{
    // Returns without a draw, and keeps the remainder below from dividing by zero.
    if (min == max)
        return min;
    const int32_t low = min < max ? min : max;
    // Unsigned, since the width can exceed int32: the full range gives 4294967295.
    const uint32_t width = static_cast<uint32_t>(min < max ? max : min) - static_cast<uint32_t>(low);
    return static_cast<int32_t>(static_cast<uint32_t>(low) + NextBits() % width);
}

float Random::Range(float min, float max)
{
    return LerpFree(min, max, Value());
}

Vector2 Random::InUnitDisc()
{
    const float angle = Range(0.0f, 2.0f * Pi);
    // The root spreads points evenly over the area: half of them must lie beyond radius 0.707.
    // Without it they would crowd the centre.
    const float radius = std::sqrt(Value());
    return {std::cos(angle) * radius, std::sin(angle) * radius};
}

Vector3 Random::InUnitSphere()
{
    const Vector3 direction = OnUnitSphere(); // By itself: compilers differ in which factor they draw first.
    // The cube root does the same for volume: an eighth of the points lie within radius 0.5.
    return direction * std::cbrt(Value());
}

Vector3 Random::OnUnitSphere()
{
    // Slices of a sphere with equal height have equal surface, so an even height gives an even
    // spread.
    const float height = Range(-1.0f, 1.0f);
    const float angle = Range(0.0f, 2.0f * Pi);
    const float radius = std::sqrt(1.0f - height * height);
    return {std::cos(angle) * radius, height, std::sin(angle) * radius};
}

SeededRandom::SeededRandom(int32_t seed)
{
    // A subtractive generator over a table of 55; the first place stays unused.
    constexpr int32_t Largest = std::numeric_limits<int32_t>::max();
    // The smallest int32 has no positive counterpart, so the largest stands in for it.
    int32_t last = 161803398 - (seed == std::numeric_limits<int32_t>::min() ? Largest : std::abs(seed));
    table[55] = last;
    int32_t next = 1;
    for (int i = 1; i < 55; ++i) {
        // 21 and 55 share no factor, so this visits places 1 to 54 once each: 21, 42, 8 and so on.
        const int place = 21 * i % 55;
        table[place] = next;
        next = last - next;
        if (next < 0)
            next += Largest;
        last = table[place];
    }
    for (int round = 0; round < 4; ++round) {
        for (int i = 1; i < 56; ++i) {
            // A subtraction that may wrap; plain int32 arithmetic could overflow here, which is
            // undefined.
            table[i] = WrappingAdd(table[i], WrappingMultiply(table[1 + (i + 30) % 55], -1));
            if (table[i] < 0)
                table[i] += Largest;
        }
    }
}

int32_t SeededRandom::Next()
{
    constexpr int32_t Largest = std::numeric_limits<int32_t>::max();
    // Both places run round 1..55 and keep their distance; the first call uses 1 and 22.
    position = position >= 55 ? 1 : position + 1;
    other = other >= 55 ? 1 : other + 1;
    int32_t result = table[position] - table[other];
    // Keeps the top result at 2147483646, so that NextDouble stays below 1.
    if (result == Largest)
        --result;
    if (result < 0)
        result += Largest;
    table[position] = result;
    return result;
}

double SeededRandom::NextDouble()
{
    return Next() * (1.0 / std::numeric_limits<int32_t>::max());
}

int32_t SeededRandom::Next(int32_t min, int32_t max)
{
    if (min > max)
        throw std::invalid_argument("The lower end lies above the upper one");
    // In 64 bits, because the difference can exceed int32.
    const int64_t width = static_cast<int64_t>(max) - min;
    // The cut happens before `min` is added, so it rounds down for negative ranges too: 0.5 in
    // -3..3 gives 3 - 3 = 0.
    return static_cast<int32_t>(static_cast<int64_t>(NextDouble() * static_cast<double>(width)) + min);
}

} // namespace Engine
