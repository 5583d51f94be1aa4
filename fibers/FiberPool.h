#pragma once

#include "fibers/FiberCtrl.h"
#include "foundation/collections/BetterList.h"

#include <memory>
#include <string>
#include <vector>

/// Runs routines that nobody has to hold: `FiberCtrl::Pool().Run(...)`. Its fibers are used again and again; it has as
/// many as ever ran at the same time.
class FiberCtrl::FiberPool {
public:
    FiberPool();
    ~FiberPool();
    FiberPool(const FiberPool&) = delete;

    /// The routine runs until it ends by itself or the scene goes. With `stepOneTime` it runs to its first wait inside
    /// the call.
    void Run(Fibers::Routine e, bool stepOneTime = false);
    void Run(Engine::Ref<Fibers::IFiberRunnable> e, bool stepOneTime = false);
    void Step();
    void Terminate();

    /// A fiber of the pool that the caller steps or starts and gives back.
    Fibers::Fiber& AllocateFiber(Fibers::FiberBucket bucket = Fibers::FiberBucket::Pool);
    Fibers::Fiber& AllocateFiber(Fibers::Routine e, Fibers::FiberBucket bucket = Fibers::FiberBucket::Update);
    /// Ends it and clears the caller's variable.
    void ReleaseFiber(Fibers::Fiber*& fiber);

    std::string ToString() const;
    std::string ToShortString() const;

private:
    std::vector<std::unique_ptr<Fibers::Fiber>> all;
    std::unique_ptr<Fibers::FiberList> running;
    KorvaneModules::CollectionUtilities::BetterList<Fibers::Fiber*> available; // the last one is used first
};
