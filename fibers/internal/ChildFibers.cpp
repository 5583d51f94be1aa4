/*
 * Wraps routines in manual fibers and ends such a group completely, even when ending some of them
 * throws.
 */
#include "fibers/internal/ChildFibers.h"

#include "engine/core/Guard.h"

namespace Fibers {

ChildFibers MakeChildren(std::vector<Routine> routines)
{
    ChildFibers children;
    children.reserve(routines.size());
    // Routines can only be moved, so each fiber takes its routine out of the vector; fibers keep
    // the order of the routines.
    for (Routine& routine : routines)
        children.push_back(std::make_unique<Fiber>(std::move(routine), FiberBucket::Manual));
    return children;
}

void TerminateAll(const ChildFibers& fibers)
{
    std::exception_ptr first;
    for (size_t i = 0; i < fibers.size(); ++i) {
        try {
            fibers[i]->Terminate();
        } catch (...) {
            // Only one exception can leave the function: if fibers 0 and 2 throw, the error of 0
            // is kept for the end and that of 2 is reported here.
            if (first)
                Engine::Guard::Report(std::current_exception());
            else
                first = std::current_exception();
        }
    }
    if (first)
        std::rethrow_exception(first);
}

} // namespace Fibers
