#pragma once

#include <cstddef>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

/// A map that is walked in the order of insertion. Removing keeps the order and costs a pass over what follows.
template <class Key, class Value, class Hash = std::hash<Key>> class OrderedMap {
public:
    using Entry = std::pair<Key, Value>; // The key must not be changed through an entry.

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> list)
    {
        for (const Entry& entry : list)
            Set(entry.first, entry.second);
    }

    /// The value under `key`, or null.
    Value* Find(const Key& key)
    {
        const auto found = positions.find(key);
        return found == positions.end() ? nullptr : &entries[found->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return positions.contains(key); }

    /// Adds or replaces; a replaced value keeps its place.
    Value& Set(const Key& key, Value value)
    {
        if (Value* present = Find(key))
            return *present = std::move(value);
        positions.emplace(key, entries.size());
        return entries.emplace_back(key, std::move(value)).second;
    }
    /// False, and nothing changed, when the key is there already.
    bool TryAdd(const Key& key, Value value)
    {
        if (Contains(key))
            return false;
        Set(key, std::move(value));
        return true;
    }
    /// The value under `key`, added with its default when absent.
    Value& operator[](const Key& key)
    {
        Value* const present = Find(key);
        return present ? *present : Set(key, Value());
    }
    const Value& At(const Key& key) const
    {
        const Value* const present = Find(key);
        if (!present)
            throw std::out_of_range("The key is not in the map");
        return *present;
    }

    bool Remove(const Key& key)
    {
        const auto found = positions.find(key);
        if (found == positions.end())
            return false;
        const size_t position = found->second;
        positions.erase(found);
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(position));
        for (size_t i = position; i < entries.size(); ++i)
            positions[entries[i].first] = i;
        return true;
    }
    void Clear()
    {
        entries.clear();
        positions.clear();
    }

    size_t Count() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, size_t, Hash> positions;
};

} // namespace Engine
