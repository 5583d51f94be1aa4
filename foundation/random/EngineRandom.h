#pragma once

#include "foundation/random/IRandom.h"

namespace KorvaneModules::Random {

/// Draws from the generator that all of play shares. Both ends of floats are possible.
class EngineRandom final : public IRandom {
public:
    float GetNextFloat() override;
    int32_t Range(int32_t minValue, int32_t maxValue) override;
    float RangeFloat(float minValue, float maxValue) override;
};

class EngineRandomFactory final : public IRandomFactory {
public:
    /// Throws for a seed other than 0: the shared generator is not seeded here.
    Engine::Ref<IRandom> MakeRandom(int32_t seed) override;
};

} // namespace KorvaneModules::Random
