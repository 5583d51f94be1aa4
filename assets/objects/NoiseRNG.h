#pragma once

#include "foundation/random/IRandom.h"

namespace KorvaneModules::Random {

/// Turns a position and a seed into bits that look random.
class NoiseRNGMath {
public:
    static constexpr uint32_t Noise1 = 0xB529711D;
    static constexpr uint32_t Noise2 = 0x5BC2D348;
    static constexpr uint32_t Noise3 = 0x1B56C4F5;

    static uint32_t Value(uint32_t position, uint32_t seed);
    static uint32_t Value(uint32_t position, int32_t seed) { return Value(position, static_cast<uint32_t>(seed)); }
    /// 0..1, both ends possible.
    static double GetDoubleFromUint(uint32_t value);
    static int32_t GetIntInRangeFromUint(uint32_t value, int32_t minInclusive, int32_t maxExclusive);
    static float GetFloatInRangeFromUint(uint32_t value, float minInclusive, float maxInclusive);
};

/// Its draw number n is `NoiseRNGMath::Value(n, seed)`, so each can be worked out again. Every call draws once.
class NoiseRNG final : public IRandom {
public:
    explicit NoiseRNG(int32_t seed = 0)
        : seed(seed)
    {
    }
    uint32_t GetNextValue();
    float GetNextFloat() override;
    int32_t Range(int32_t minInclusive, int32_t maxExclusive) override;
    float RangeFloat(float minInclusive, float maxInclusive) override;

private:
    int32_t seed;
    uint32_t position = 0; // draws so far
};

class NoiseRNGFactory final : public IRandomFactory {
public:
    Engine::Ref<IRandom> MakeRandom(int32_t seed) override;
};

} // namespace KorvaneModules::Random
