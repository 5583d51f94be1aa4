#pragma once

#include "fibers/Routine.h"

namespace Fibers {

class IFiber {
public:
    virtual ~IFiber() = default;
    virtual void Start(Routine main) = 0;
    virtual void Terminate() = 0;
    /// False when nothing is left to run.
    virtual bool Step() = 0;
    virtual bool IsTerminated() const = 0;
};

} // namespace Fibers
