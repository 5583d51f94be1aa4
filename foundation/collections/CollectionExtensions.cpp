#include "foundation/collections/CollectionExtensions.h"

#include "assets/objects/EngineRandom.h"

KorvaneModules::Random::IRandom& CollectionExtensions::DefaultRandom()
{
    static KorvaneModules::Random::EngineRandom random;
    return random;
}

std::vector<int32_t> CollectionExtensions::Range(int32_t start, int32_t count)
{
    if (count < 0)
        throw std::invalid_argument("A range can't have " + std::to_string(count) + " elements");
    std::vector<int32_t> range(static_cast<size_t>(count));
    for (int32_t i = 0; i < count; ++i)
        range[static_cast<size_t>(i)] = Engine::WrappingAdd(start, i);
    return range;
}
