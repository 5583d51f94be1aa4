#pragma once

#include "engine/math/Random.h"
#include "foundation/random/IRandom.h"

namespace KorvaneModules::Random {

/// The same seed gives the same sequence on every device.
class SeededRandom final : public IRandom {
public:
    explicit SeededRandom(int32_t seed)
        : random(seed)
    {
    }
    float GetNextFloat() override;
    int32_t Range(int32_t minValue, int32_t maxValue) override;
    /// Draws even when there is nothing to choose.
    float RangeFloat(float minValue, float maxValue) override;

private:
    ::Engine::SeededRandom random;
};

class SeededRandomFactory final : public IRandomFactory {
public:
    Engine::Ref<IRandom> MakeRandom(int32_t seed) override;
};

} // namespace KorvaneModules::Random
