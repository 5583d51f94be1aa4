/*
 * Draws repeatable random numbers by hashing a counter together with the seed. NoiseRNG advances
 * the counter and NoiseRNGMath does the hashing and the scaling to a range, so the counter is the
 * only state that changes.
 */
#include "assets/objects/NoiseRNG.h"

#include <algorithm>
#include <cmath>

namespace KorvaneModules::Random {

uint32_t NoiseRNGMath::Value(uint32_t position, uint32_t seed)
{
    // Unsigned overflow wraps by definition and is wanted here. Changing a step or a constant
    // changes the sequence of every seed.
    uint32_t v = seed + position * Noise1;
    v ^= v >> 8;
    v += Noise2;
    v ^= v << 8;
    v *= Noise3;
    v ^= v >> 8;
    return v;
}

double NoiseRNGMath::GetDoubleFromUint(uint32_t value)
{
    return value / 4294967295.0;
}

int32_t NoiseRNGMath::GetIntInRangeFromUint(uint32_t value, int32_t minInclusive, int32_t maxExclusive)
{
    if (minInclusive >= maxExclusive)
        return minInclusive;
    // The width wraps round like any int32.
    const auto width = static_cast<int32_t>(static_cast<uint32_t>(maxExclusive) - static_cast<uint32_t>(minInclusive));
    // Rounding up and taking one off keeps maxExclusive out even for a draw of 1: in 0..10 that
    // gives 10 - 1 = 9, and 0.25 gives 3 - 1 = 2. A draw of 0 would give -1, which max lifts to 0.
    const double drawn = std::ceil(GetDoubleFromUint(value) * width + minInclusive) - 1.0;
    return static_cast<int32_t>(std::max<double>(drawn, minInclusive));
}

float NoiseRNGMath::GetFloatInRangeFromUint(uint32_t value, float minInclusive, float maxInclusive)
{
    // Negated so that a NaN bound ends here too.
    if (!(minInclusive < maxInclusive))
        return minInclusive;
    return (maxInclusive - minInclusive) * static_cast<float>(GetDoubleFromUint(value)) + minInclusive;
}

uint32_t NoiseRNG::GetNextValue()
{
    return NoiseRNGMath::Value(++position, seed);
}

float NoiseRNG::GetNextFloat()
{
    return static_cast<float>(NoiseRNGMath::GetDoubleFromUint(GetNextValue()));
}

int32_t NoiseRNG::Range(int32_t minInclusive, int32_t maxExclusive)
{
    return NoiseRNGMath::GetIntInRangeFromUint(GetNextValue(), minInclusive, maxExclusive);
}

float NoiseRNG::RangeFloat(float minInclusive, float maxInclusive)
{
    return NoiseRNGMath::GetFloatInRangeFromUint(GetNextValue(), minInclusive, maxInclusive);
}

Engine::Ref<IRandom> NoiseRNGFactory::MakeRandom(int32_t seed)
{
    return Engine::MakeRef<NoiseRNG>(seed);
}

} // namespace KorvaneModules::Random
