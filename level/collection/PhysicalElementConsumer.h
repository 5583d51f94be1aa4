#pragma once

#include "level/collection/PhysicalElementEater.h"

namespace Client {

/// Collects what has sunk, as the eater does, for a world in which nobody needs to be told.
class PhysicalElementConsumer final : public KorvaneModules::Quarlow::TickableWorldSystem {
public:
    explicit PhysicalElementConsumer(KorvaneModules::Quarlow::IWorld& world)
        : eater(world)
    {
    }

    void Tick() override { eater.Tick(); }

private:
    PhysicalElementEater eater;
};

} // namespace Client
