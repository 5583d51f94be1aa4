#pragma once

#include "engine/math/Numbers.h"
#include "engine/types/TypeInfo.h"
#include "foundation/collections/ItemsNotIn.h"
#include "foundation/random/IRandom.h"

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

/// Helpers for lists and maps. Indexes are checked. A map is anything with `find` or the engine's `OrderedMap`.
class CollectionExtensions {
public:
    using IRandom = KorvaneModules::Random::IRandom;

    /// Every order is equally likely. Without a source the generator that all of play shares is used.
    template <class List> static void Shuffle(List& list, IRandom& random = DefaultRandom())
    {
        for (int32_t i = 0; i < SizeOf(list) - 1; ++i)
            Swap(list, i, random.Range(i, SizeOf(list)));
    }
    /// No element stays where it was.
    template <class List> static void ShuffleNoSameIndices(List& list, IRandom& random = DefaultRandom())
    {
        for (int32_t i = 0; i < SizeOf(list) - 1; ++i)
            Swap(list, i, random.Range(i + 1, SizeOf(list)));
    }

    template <class List> static auto& First(List& list) { return list.at(0); }
    template <class List> static auto& Last(List& list)
    {
        if (list.empty())
            throw std::out_of_range("Trying to call Last on an empty collection.");
        return list.back();
    }

    /// The value under `key`, or the type's default. Never inserts.
    template <class Map, class Key> static auto GetValueOrDefault(const Map& dict, const Key& key)
    {
        const auto* const value = Find(dict, key);
        return value ? *value : std::remove_cvref_t<decltype(*value)>();
    }
    /// Adds to the number under `key`, from 0 when there is none. Wraps round like any int32.
    template <class Map, class Key> static void IncreaseSafely(Map& dict, const Key& key, int32_t byAmount)
    {
        int32_t& value = dict[key];
        value = Engine::WrappingAdd(value, byAmount);
    }

    template <class List> static void Swap(List& list, int32_t index0, int32_t index1)
    {
        std::swap(list.at(static_cast<size_t>(index0)), list.at(static_cast<size_t>(index1)));
    }
    /// By element. Whole numbers are taken for indexes: a list of them needs `SwapElements`.
    template <class List, class T>
        requires(!std::is_integral_v<T>)
    static void Swap(List& list, const T& element0, const T& element1)
    {
        SwapElements(list, element0, element1);
    }
    /// Swaps the first places of two elements; nothing happens when either is absent.
    template <class List, class T> static void SwapElements(List& list, const T& element0, const T& element1)
    {
        const auto place0 = std::find(list.begin(), list.end(), element0);
        const auto place1 = std::find(list.begin(), list.end(), element1);
        if (place0 != list.end() && place1 != list.end())
            std::iter_swap(place0, place1);
    }

    template <class List, class Method> static auto Filter(const List& list, const Method& method)
    {
        std::vector<typename List::value_type> kept;
        std::copy_if(list.begin(), list.end(), std::back_inserter(kept), method);
        return kept;
    }
    template <class List, class Convert> static auto Map(const List& list, const Convert& convert)
    {
        std::vector<std::remove_cvref_t<decltype(convert(*list.begin()))>> converted;
        converted.reserve(list.size());
        std::transform(list.begin(), list.end(), std::back_inserter(converted), convert);
        return converted;
    }
    template <class Sequence> static int32_t Count(const Sequence& source)
    {
        return static_cast<int32_t>(std::distance(source.begin(), source.end()));
    }
    /// `start`, `start` + 1, ... Throws for a negative `count`.
    static std::vector<int32_t> Range(int32_t start, int32_t count);

    /// The elements of `superset` for which `comparer` finds no partner in `subset`. Both are read anew by each walk,
    /// and not before.
    template <class Superset, class Subset, class Comparer>
    static auto GetItemsNotIn(Superset&& superset, Subset&& subset, Comparer comparer)
    {
        return KorvaneModules::CollectionUtilities::ItemsNotIn<Superset, Subset, Comparer>(
            std::forward<Superset>(superset), std::forward<Subset>(subset), std::move(comparer));
    }
    /// Makes `current` hold what `newList` holds, but keeps the old element where `compareFunc(old, new)` finds one:
    /// first those, in their order, then the new ones.
    template <class List, class Compare>
    static void AddNewAndPruneOld(List& current, const List& newList, const Compare& compareFunc)
    {
        List toPrune = current;
        for (const auto& item : newList) {
            const auto found =
                std::find_if(current.begin(), current.end(), [&](const auto& old) { return compareFunc(old, item); });
            if (found == current.end())
                current.push_back(item);
            else
                RemoveFirst(toPrune, *found);
        }
        for (const auto& item : toPrune)
            RemoveFirst(current, item);
    }

    /// The constants that a class and its bases have registered, own ones first; of an enumeration, its members.
    /// Throws at the first that is no `T`, and leaves those before it in the lists.
    template <class T>
    static void GetConstNamesAndValues(
        const Engine::TypeInfo& type, std::vector<std::string>& names, std::vector<T>& values)
    {
        Read(ConstantsOf(type, false), names, values);
    }
    /// Those of `T` itself.
    template <class T> static void GetConstNamesAndValues(std::vector<std::string>& names, std::vector<T>& values)
    {
        GetConstNamesAndValues(InfoOf(typeid(T)), names, values);
    }
    /// The same of the objects that `T` has registered as `ReadOnly`.
    template <class T>
    static void GetStaticReadonlyNamesAndValues(std::vector<std::string>& names, std::vector<T>& values)
    {
        Read(ConstantsOf(InfoOf(typeid(T)), true), names, values);
    }
    static std::vector<std::string> GetNonEmptyConstStringValues(const Engine::TypeInfo& type);

private:
    using Constant = Engine::TypeInfo::Constant;

    static IRandom& DefaultRandom();
    /// Throws for a type that isn't registered.
    static const Engine::TypeInfo& InfoOf(Engine::TypeId type);
    static std::vector<Constant> ConstantsOf(const Engine::TypeInfo& type, bool areReadOnlyFields);

    template <class T>
    static void Read(const std::vector<Constant>& constants, std::vector<std::string>& names, std::vector<T>& values)
    {
        names.clear();
        values.clear();
        for (const Constant& constant : constants) {
            values.push_back(constant.ReadAs<T>());
            names.push_back(constant.name);
        }
    }

    template <class List> static int32_t SizeOf(const List& list) { return static_cast<int32_t>(list.size()); }
    template <class List, class T> static void RemoveFirst(List& list, const T& item)
    {
        const auto place = std::find(list.begin(), list.end(), item);
        if (place != list.end())
            list.erase(place);
    }
    template <class Map, class Key> static auto Find(const Map& dict, const Key& key)
    {
        if constexpr (requires { dict.Find(key); }) {
            return dict.Find(key);
        } else {
            const auto found = dict.find(key);
            return found == dict.end() ? nullptr : &found->second;
        }
    }
};
