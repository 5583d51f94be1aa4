#pragma once

#include "fibers/FiberRunner.h"
#include "level/collection/PhysicalElementEater.h"

namespace Client {

/// Takes eaten elements out of sight when they have fallen for a while.
class EatenElementsDeathAnimator final : public KorvaneModules::Quarlow::TickableWorldSystem {
public:
    explicit EatenElementsDeathAnimator(PhysicalElementEater& eater);

    void Tick() override { fiberRunner.Step(); }

private:
    FiberRunner fiberRunner{Fibers::FiberBucket::Manual};
    Subscription elementEaten;
};

} // namespace Client
