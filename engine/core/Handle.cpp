/*
 * Keeps a slot for each target, so that a handle can tell whether its target still exists without
 * touching its memory. Slots are reused and ids are not: a handle with id 7 that finds id 9 in its
 * slot knows that its target is gone.
 */
#include "engine/core/Handle.h"

#include <vector>

namespace Engine {

namespace {

struct HandleTable {
    std::vector<Details::HandleSlot> slots;
    std::vector<uint32_t> freeSlots;
    uint32_t lastUniqueId = 0;
};

HandleTable& Table()
{
    static HandleTable* const table = new HandleTable; // Outlives every static object that holds a target.
    return *table;
}

} // namespace

const Details::HandleSlot& Details::HandleSlotAt(uint32_t slot)
{
    return Table().slots[slot];
}

HandleTarget::HandleTarget()
    : uniqueId(++Table().lastUniqueId)
{
    HandleTable& table = Table();
    if (table.freeSlots.empty()) {
        slot = static_cast<uint32_t>(table.slots.size());
        table.slots.push_back({uniqueId, true});
    } else {
        slot = table.freeSlots.back();
        table.freeSlots.pop_back();
        table.slots[slot] = {uniqueId, true};
    }
}

HandleTarget::~HandleTarget()
{
    // Ids start at 1, so 0 matches no handle that ever had a target.
    Table().slots[slot] = {0, false};
    Table().freeSlots.push_back(slot);
}

bool HandleTarget::IsAlive() const
{
    return Table().slots[slot].alive;
}

void HandleTarget::MarkDead()
{
    Table().slots[slot].alive = false;
}

size_t HandleTarget::LivingCount()
{
    return Table().slots.size() - Table().freeSlots.size();
}

} // namespace Engine
