#pragma once

#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CrashSdk {

/// A fiber that is stepped at the end of every frame, without the scheduler: after a crash another fiber may fail in
/// every frame, and the scheduler would never come to this one.
class CrashProofFiber {
public:
    /// Runs to its first wait inside the call. Only while the fiber is terminated.
    void Start(Fibers::Routine routine);
    bool IsTerminated() const { return fiber->IsTerminated(); }

private:
    const Ref<Fibers::Fiber> fiber = MakeRef<Fibers::Fiber>(Fibers::FiberBucket::Manual);
};

} // namespace KorvaneModules::CrashSdk
