/*
 * Keeps the waiting nodes of a search sorted as a linked list that runs through an array, by slot
 * numbers instead of pointers. Push links a node in at its place and Pop unlinks the first, but a
 * popped node stays in its slot, where Get still finds it until Clear starts again at slot 0. A
 * slice works on the memory of the heap it comes from, with a list of its own.
 */
#include "content/grid/NativeMinHeap.h"

#include <fmt/format.h>
#include <limits>
#include <stdexcept>

namespace Simulation::GridPathfinder {

NativeMinHeap::NativeMinHeap(int capacity, Allocator allocator)
{
    constexpr size_t MostBytes = std::numeric_limits<int32_t>::max();
    if (allocator <= Allocator::None)
        throw std::invalid_argument("Allocator must be Temp, TempJob or Persistent");
    if (capacity < 0)
        throw std::out_of_range("Length must be >= 0");
    // Widened before it multiplies, so that a large capacity can't overflow an int ahead of the
    // check.
    const size_t bytes = static_cast<size_t>(capacity) * sizeof(MinHeapNode);
    if (bytes > MostBytes)
        throw std::out_of_range(fmt::format("Length * sizeof(T) cannot exceed {} bytes", MostBytes));
    // Not filled: most searches touch a hundredth of it.
    buffer.reset(static_cast<MinHeapNode*>(::operator new(bytes)));
    slots = {buffer.get(), static_cast<size_t>(capacity)};
}

void NativeMinHeap::Push(MinHeapNode node)
{
    if (length == std::ssize(slots))
        throw std::length_error(fmt::format("All {} slots of the heap are taken", slots.size()));
    // The number to change, head or some Next, so the front needs no case of its own. With costs 5
    // and 9 in slots 0 and 1, a 7 goes to slot 2: its Next becomes 1, and that of slot 0 becomes
    // 2.
    int* link = &head;
    while (*link >= 0 && Slot(*link).ExpectedCost <= node.ExpectedCost)
        link = &Slot(*link).Next;
    node.Next = *link;
    *link = length;
    Slot(length++) = node;
}

MinHeapNode NativeMinHeap::Pop()
{
    if (!HasNext())
        throw std::out_of_range("The heap is empty");
    const MinHeapNode cheapest = Slot(head);
    head = cheapest.Next;
    return cheapest;
}

const MinHeapNode& NativeMinHeap::Get(int index) const
{
    if (index < 0 || index >= length)
        throw std::out_of_range(fmt::format("The heap has no node {}", index));
    return Slot(index);
}

void NativeMinHeap::Clear()
{
    head = -1;
    length = 0;
}

void NativeMinHeap::Dispose()
{
    Clear();
    slots = {};
    buffer.reset();
}

NativeMinHeap NativeMinHeap::Slice(int start, int count) const
{
    // The subtraction can't overflow as start + count could. In a heap of 24, 5 slots from 20 on
    // fail because 5 > 4.
    if (start < 0 || count < 0 || count > std::ssize(slots) - start)
        throw std::out_of_range("The slice doesn't lie inside the heap");
    return NativeMinHeap(slots.subspan(static_cast<size_t>(start), static_cast<size_t>(count)));
}

} // namespace Simulation::GridPathfinder
