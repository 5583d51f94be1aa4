/*
 * Draws numbers from the engine's global generator. The objects that the factory makes hold no
 * state, so they all advance the same sequence.
 */
#include "foundation/random/EngineRandom.h"

#include "engine/math/Random.h"

#include <stdexcept>

namespace KorvaneModules::Random {

float EngineRandom::GetNextFloat()
{
    return ::Engine::Random::Value();
}

int32_t EngineRandom::Range(int32_t minValue, int32_t maxValue)
{
    return ::Engine::Random::Range(minValue, maxValue);
}

float EngineRandom::RangeFloat(float minValue, float maxValue)
{
    return ::Engine::Random::Range(minValue, maxValue);
}

Engine::Ref<IRandom> EngineRandomFactory::MakeRandom(int32_t seed)
{
    // A caller with a seed counts on a repeatable sequence, which a shared generator cannot
    // promise.
    if (seed != 0)
        throw std::invalid_argument("The engine's generator does not take seeds: " + std::to_string(seed));
    return Engine::MakeRef<EngineRandom>();
}

} // namespace KorvaneModules::Random
