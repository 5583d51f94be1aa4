#pragma once

#include "fibers/Routine.h"

namespace Fibers {

/// A flow that a routine can yield: its `Run` runs nested, and `OnExit` is called when that ends for any reason.
class IFiberRunnable {
public:
    virtual ~IFiberRunnable() = default;
    virtual Routine Run() = 0;
    virtual void OnExit() = 0;
};

} // namespace Fibers
