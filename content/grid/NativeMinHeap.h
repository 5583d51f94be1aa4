#pragma once

#include "level/records/Coord.h"

#include <memory>
#include <span>

namespace Simulation::GridPathfinder {

using KorvaneModules::Quarlow::Coord;

struct MinHeapNode {
    Coord Position;
    float ExpectedCost = 0.0f;
    float DistanceToGoal = 0.0f;
    /// The slot of the next dearer one; -1: none.
    int Next = -1;
};

/// How long memory is meant to live: a frame, a job, or until it is disposed of. The first two are no memory at all.
enum class Allocator { Invalid, None, Temp, TempJob, Persistent };

/// The open list of a search: cheapest first, equal ones in the order of pushing. Every push takes a slot for good, so
/// the capacity counts all pushes, not those that wait.
class NativeMinHeap {
public:
    NativeMinHeap(int capacity, Allocator allocator);

    bool HasNext() const { return head >= 0; }
    /// Throws when all slots are taken.
    void Push(MinHeapNode node);
    /// Throws when it is empty.
    MinHeapNode Pop();
    /// By the order of pushing.
    const MinHeapNode& Get(int index) const;
    void Clear();
    /// Leaves it without slots.
    void Dispose();
    /// An empty heap in some of the slots of this one, which has to outlive it.
    NativeMinHeap Slice(int start, int count) const;

private:
    struct Free {
        void operator()(MinHeapNode* nodes) const { ::operator delete(nodes); }
    };

    explicit NativeMinHeap(std::span<MinHeapNode> slots)
        : slots(slots)
    {
    }
    MinHeapNode& Slot(int index) const { return slots[static_cast<size_t>(index)]; }

    std::unique_ptr<MinHeapNode, Free> buffer; // null in a slice
    std::span<MinHeapNode> slots;
    int head = -1;
    int length = 0;
};

} // namespace Simulation::GridPathfinder
