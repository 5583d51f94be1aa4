/*
 * Hands out entities as slot numbers with a version, and runs the systems over their component
 * tables. Destroying an entity raises its slot's version, so old copies stop matching when the
 * slot is used again: after {3, 0} is destroyed, slot 3 next yields {3, 1}.
 */
#include "content/grid/EntityWorld.h"

namespace Client {

EntityWorld::EntityWorld(std::string name)
    : name(std::move(name))
{
}

Entity EntityWorld::CreateEntity(std::string entityName)
{
    // A new slot passes through the free list too, so both cases go on alike.
    if (freeSlots.empty()) {
        freeSlots.push_back(static_cast<int>(slots.size()));
        slots.emplace_back();
    }
    const int index = freeSlots.back();
    freeSlots.pop_back();
    Slot& slot = slots[static_cast<size_t>(index)];
    slot.name = std::move(entityName);
    return {index, slot.version};
}

void EntityWorld::DestroyEntity(Entity entity)
{
    if (!Exists(entity))
        return;
    const auto removeFrom = [entity](auto&... tables) { (tables.Remove(entity), ...); };
    // A new component table must be added here, or its rows outlive their entities and systems
    // still walk over them.
    removeFrom(maps, cellTables, cells, occupyingElements, transforms, occupiedCells, agents, paths);
    ++slots[static_cast<size_t>(entity.index)].version;
    freeSlots.push_back(entity.index);
}

bool EntityWorld::Exists(Entity entity) const
{
    const auto index = static_cast<size_t>(entity.index);
    // The null entity's -1 becomes a huge unsigned number and fails the first test.
    return index < slots.size() && slots[index].version == entity.version;
}

std::string& EntityWorld::NameOf(Entity entity)
{
    if (!Exists(entity))
        throw std::out_of_range("There is no such entity in " + name);
    // The reference holds until `CreateEntity` next adds a slot, which may move them.
    return slots[static_cast<size_t>(entity.index)].name;
}

Entity EntityWorld::MapEntity()
{
    if (maps.IsEmpty())
        throw std::logic_error("There is no map in " + name);
    return maps.begin()->entity;
}

void EntityWorld::Update(float seconds)
{
    deltaTime = seconds;
    // A system must not call `AddSystem` from its update, as that can move the list being walked.
    for (const std::unique_ptr<IEntitySystem>& system : systems)
        system->Update(*this);
}

} // namespace Client
