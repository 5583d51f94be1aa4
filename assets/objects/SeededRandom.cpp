/*
 * Draws from one engine generator per object, so each call moves the shared sequence on and the
 * order of calls matters.
 */
#include "assets/objects/SeededRandom.h"

namespace KorvaneModules::Random {

float SeededRandom::GetNextFloat()
{
    return static_cast<float>(random.NextDouble());
}

int32_t SeededRandom::Range(int32_t minValue, int32_t maxValue)
{
    return random.Next(minValue, maxValue);
}

float SeededRandom::RangeFloat(float minValue, float maxValue)
{
    const float drawn = GetNextFloat();
    // From 2 to 6, a draw of 0.25 gives 3.
    return minValue < maxValue ? (maxValue - minValue) * drawn + minValue : minValue;
}

Engine::Ref<IRandom> SeededRandomFactory::MakeRandom(int32_t seed)
{
    return Engine::MakeRef<SeededRandom>(seed);
}

} // namespace KorvaneModules::Random
