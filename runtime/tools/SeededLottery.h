#pragma once

#include "foundation/random/IRandom.h"
#include "runtime/tools/Lottery.h"

namespace KorvaneModules::RuntimeTools::Random {

/// Draws from a source of its own, so that a seed repeats the draws.
template <class T> class SeededLottery final : public Lottery<T> {
public:
    using Source = Engine::Ref<::KorvaneModules::Random::IRandom>;

    explicit SeededLottery(Source random)
        : random(std::move(random))
    {
    }
    SeededLottery(Source random, const Lottery<T>& source)
        : Lottery<T>(source)
        , random(std::move(random))
    {
    }
    SeededLottery(Source random, const std::vector<T>& source)
        : Lottery<T>(source)
        , random(std::move(random))
    {
    }

protected:
    float GetNextRandomFloat() override { return random->GetNextFloat(); }

private:
    Source random;
};

} // namespace KorvaneModules::RuntimeTools::Random
