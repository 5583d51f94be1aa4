#pragma once

#include "engine/core/Ref.h"

#include <cstdint>

namespace KorvaneModules::Random {

/// Where game rules get chance from. Each source belongs to one caller.
class IRandom {
public:
    virtual ~IRandom() = default;
    virtual float GetNextFloat() = 0;
    /// `minValue` included, `maxValue` not.
    virtual int32_t Range(int32_t minValue, int32_t maxValue) = 0;
    virtual float RangeFloat(float minValue, float maxValue) = 0;
};

class IRandomFactory {
public:
    virtual ~IRandomFactory() = default;
    virtual Engine::Ref<IRandom> MakeRandom(int32_t seed) = 0;
};

} // namespace KorvaneModules::Random
