#pragma once

#include "content/grid/GridComponents.h"

#include <stdexcept>
#include <vector>

namespace Client {

/// All components of one kind, side by side in memory. Adding and removing moves the others.
template <class T> class ComponentTable {
public:
    struct Row {
        Entity entity;
        T value;
    };

    /// Null when the entity has none, or is gone.
    T* Find(Entity entity)
    {
        const auto index = static_cast<size_t>(entity.index);
        if (index >= rowOf.size() || rowOf[index] == NoRow || rows[rowOf[index]].entity != entity)
            return nullptr;
        return &rows[rowOf[index]].value;
    }
    T& At(Entity entity)
    {
        if (T* const found = Find(entity))
            return *found;
        throw std::out_of_range("The entity has no " + Engine::TypeName(typeid(T)));
    }
    /// Adds or replaces, for an entity that exists.
    T& Set(Entity entity, T value = {})
    {
        if (T* const present = Find(entity))
            return *present = std::move(value);
        const auto index = static_cast<size_t>(entity.index);
        if (index >= rowOf.size())
            rowOf.resize(index + 1, NoRow);
        rowOf.at(index) = rows.size();
        rows.push_back({entity, std::move(value)});
        return rows.back().value;
    }
    void Remove(Entity entity)
    {
        if (!Find(entity))
            return;
        const size_t freed = rowOf[static_cast<size_t>(entity.index)];
        std::swap(rows[freed], rows.back());
        rowOf[static_cast<size_t>(rows[freed].entity.index)] = freed;
        rowOf[static_cast<size_t>(entity.index)] = NoRow;
        rows.pop_back();
    }

    bool IsEmpty() const { return rows.empty(); }
    auto begin() { return rows.begin(); }
    auto end() { return rows.end(); }

private:
    static constexpr size_t NoRow = ~size_t{0};

    std::vector<Row> rows;
    std::vector<size_t> rowOf; // by an entity's index
};

} // namespace Client
