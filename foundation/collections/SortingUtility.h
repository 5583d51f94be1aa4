#pragma once

#include <functional>
#include <utility>
#include <vector>

namespace Client {

class SortingUtility {
public:
    /// In place, for short lists: a key is asked for again in every pass. Of equal keys the earlier is picked first.
    template <class T, class KeySelector, class Less = std::less<>>
    static void SelectionSort(std::vector<T>& list, const KeySelector& keyOf, const Less& isLess = {})
    {
        for (size_t i = 0; i + 1 < list.size(); ++i) {
            size_t smallest = i;
            auto smallestKey = std::invoke(keyOf, list[i]);
            for (size_t j = i + 1; j < list.size(); ++j) {
                if (auto key = std::invoke(keyOf, list[j]); isLess(key, smallestKey)) {
                    smallest = j;
                    smallestKey = std::move(key);
                }
            }
            if (smallest != i)
                std::swap(list[i], list[smallest]);
        }
    }
};

} // namespace Client
