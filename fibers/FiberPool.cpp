/*
 * Lends out fibers and steps those that `Run` has started. `all` owns every fiber, `available`
 * points to idle ones and `running` lists those stepped here. `Run` takes a fiber through
 * `AllocateFiber` and puts it on `running`; it becomes available again once its routine is over.
 * Fibers that callers allocate themselves come back through `ReleaseFiber`.
 */
#include "fibers/FiberPool.h"

#include "fibers/internal/FiberList.h"

using Fibers::Fiber;
using Fibers::FiberBucket;

FiberCtrl::FiberPool::FiberPool()
    : running(std::make_unique<Fibers::FiberList>())
{
}

FiberCtrl::FiberPool::~FiberPool() = default;

Fiber& FiberCtrl::FiberPool::AllocateFiber(FiberBucket bucket)
{
    if (available.size == 0)
        return *all.emplace_back(std::make_unique<Fiber>(bucket));
    Fiber& fiber = *available.Pop();
    // A reused fiber still has the bucket of its last use, and `Start` behaves differently by
    // bucket, so this comes first.
    fiber.bucket = bucket;
    return fiber;
}

Fiber& FiberCtrl::FiberPool::AllocateFiber(Fibers::Routine e, FiberBucket bucket)
{
    Fiber& fiber = AllocateFiber(bucket);
    fiber.Start(std::move(e));
    return fiber;
}

void FiberCtrl::FiberPool::ReleaseFiber(Fiber*& fiber)
{
    if (!fiber)
        return;
    // The caller's variable is cleared before any exit handler runs, and stays so if one throws.
    // The fiber becomes available only after it has ended, so a handler that allocates can't be
    // given this one.
    Fiber& released = *std::exchange(fiber, nullptr);
    released.Terminate();
    available.Push(&released);
}

void FiberCtrl::FiberPool::Run(Fibers::Routine e, bool stepOneTime)
{
    Fiber& fiber = AllocateFiber(std::move(e), FiberBucket::Pool);
    running->Add(fiber);
    // A routine that ends in its first step is taken off the list before its fiber becomes
    // available, so the fiber isn't in both places.
    if (stepOneTime && !fiber.Step()) {
        running->Remove(fiber);
        available.Push(&fiber);
    }
}

void FiberCtrl::FiberPool::Run(Engine::Ref<Fibers::IFiberRunnable> e, bool stepOneTime)
{
    Run(Fiber::FiberRunnableToEnumerator(std::move(e)), stepOneTime);
}

void FiberCtrl::FiberPool::Step()
{
    // Fibers that the list hands to the callback can serve the next `Run`.
    running->Step([this](Fiber& fiber) { available.Push(&fiber); });
}

void FiberCtrl::FiberPool::Terminate()
{
    running->Terminate();
}

std::string FiberCtrl::FiberPool::ToString() const
{
    std::string text = "FiberPool: \n";
    running->ForEach([&text](const Fiber& fiber) { text += fiber.ToString() + "\n"; });
    return text;
}

std::string FiberCtrl::FiberPool::ToShortString() const
{
    std::string text;
    running->ForEach([&text](const Fiber& fiber) { text += fiber.ToShortString() + ", "; });
    return text;
}
