#pragma once

#include "engine/core/OrderedMap.h"

#include <algorithm>

namespace Engine {

/// A set that is walked in the order of insertion.
template <class Value, class Hash = std::hash<Value>> class OrderedSet {
public:
    OrderedSet() = default;
    OrderedSet(std::initializer_list<Value> list)
    {
        for (const Value& value : list)
            Add(value);
    }

    /// False when the value is there already.
    bool Add(const Value& value)
    {
        if (!positions.emplace(value, values.size()).second)
            return false;
        values.push_back(value);
        return true;
    }
    bool Remove(const Value& value)
    {
        const auto found = positions.find(value);
        if (found == positions.end())
            return false;
        size_t position = std::min(found->second, values.size() - 1);
        while (!(values[position] == value))
            --position;
        positions.erase(found);
        values.erase(values.begin() + static_cast<std::ptrdiff_t>(position));
        return true;
    }
    bool Contains(const Value& value) const { return positions.contains(value); }
    void Clear()
    {
        values.clear();
        positions.clear();
    }

    size_t Count() const { return values.size(); }
    bool IsEmpty() const { return values.empty(); }
    const Value& operator[](size_t position) const { return values[position]; }
    auto begin() const { return values.begin(); }
    auto end() const { return values.end(); }

private:
    std::vector<Value> values;
    /// Where each was added. Removals have moved some towards the front since; looking there costs less than counting
    /// anew each time.
    std::unordered_map<Value, size_t, Hash> positions;
};

} // namespace Engine
