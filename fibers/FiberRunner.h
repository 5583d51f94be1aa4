#pragma once

#include "fibers/Fiber.h"

#include <memory>

/// Runs short routines for an owner that steps them from its own update: `Manual` ones only then. They end with the
/// runner; make it the owner's last member. A routine may end or destroy the runner that steps it.
class FiberRunner {
public:
    explicit FiberRunner(Fibers::FiberBucket bucket = Fibers::FiberBucket::Update);
    ~FiberRunner();
    FiberRunner(const FiberRunner&) = delete;
    FiberRunner& operator=(const FiberRunner&) = delete;

    /// With `stepOnce` it runs to its first wait inside the call.
    void Run(Fibers::Routine code, bool stepOnce = false);
    /// Each routine once, in the order of starting, those started meanwhile too.
    void Step();
    bool IsDone() const;
    void Terminate();

private:
    struct Lists;
    Fibers::Fiber& GetNewFiber();

    std::shared_ptr<Lists> lists; // outlives the runner while a step is under way
    Fibers::FiberBucket bucket;
};
