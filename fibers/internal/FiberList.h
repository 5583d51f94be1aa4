#pragma once

#include "fibers/Fiber.h"

#include <vector>

namespace Fibers {

/// Fibers that are stepped every frame, in the order in which they came. It may change in any way while it is stepped:
/// what is added meanwhile is stepped too, what is ended or destroyed drops out. A fiber is in one list at most.
class FiberList {
public:
    FiberList() = default;
    FiberList(const FiberList&) = delete;
    ~FiberList();

    void Add(Fiber& fiber);
    void Remove(Fiber& fiber);
    /// Ends every fiber, those started meanwhile too; errors of handlers are reported. The list is empty then.
    void Terminate();

    /// Steps each once and hands those that have ended to `ended`. The error of a fiber ends the walk: the fiber is
    /// terminated, and the error leaves as `FiberCtrl::FiberUnhandledException`.
    template <class Ended> void Step(const Ended& ended)
    {
        const Walk walk(*this);
        for (size_t i = 0; i < fibers.size(); ++i) {
            Fiber* const fiber = fibers[i];
            if (!fiber || fiber->IsBeingStepped() || StepOne(i) || fibers[i] != fiber)
                continue;
            Remove(i);
            ended(*fiber);
        }
    }

    template <class Visit> void ForEach(const Visit& visit) const
    {
        for (size_t i = 0; i < fibers.size(); ++i) {
            if (Fiber* const fiber = fibers[i])
                visit(*fiber);
        }
    }

private:
    /// While one lives, removed fibers leave gaps, so that positions stay true.
    struct Walk {
        explicit Walk(FiberList& list);
        ~Walk();
        FiberList& list;
    };

    bool StepOne(size_t position);
    void Remove(size_t position);
    void CloseGaps();

    std::vector<Fiber*> fibers;
    int walks = 0;
    bool hasGaps = false;
};

} // namespace Fibers
