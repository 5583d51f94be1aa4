#pragma once

#include "foundation/random/EngineRandom.h"

#include <algorithm>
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

    // The first equal element goes one place to the front, or to the back. Without one, or at the end, nothing changes.
    template <class T> static void MoveUp(std::vector<T>& list, const std::type_identity_t<T>& objToMove)
    {
        if (const auto place = std::ranges::find(list, objToMove); place != list.end() && place != list.begin())
            std::iter_swap(place, place - 1);
    }
    template <class T> static void MoveDown(std::vector<T>& list, const std::type_identity_t<T>& objToMove)
    {
        if (const auto place = std::ranges::find(list, objToMove); list.end() - place > 1)
            std::iter_swap(place, place + 1);
    }
};
