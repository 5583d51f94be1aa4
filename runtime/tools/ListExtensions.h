#pragma once

#include "foundation/random/EngineRandom.h"

#include <vector>

class ListExtensions {
public:
    /// Any one element. An empty list gives the type's default and draws no number.
    template <class T> static T GetRandom(const std::vector<T>& list, KorvaneModules::Random::IRandom& random)
    {
        return list.empty() ? T() : list.at(static_cast<size_t>(random.Range(0, static_cast<int32_t>(list.size()))));
    }
    /// From the generator that all of play shares.
    template <class T> static T GetRandom(const std::vector<T>& list)
    {
        KorvaneModules::Random::EngineRandom random;
        return GetRandom(list, random);
    }
};
