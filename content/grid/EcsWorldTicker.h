#pragma once

#include "content/grid/EcsElementsBridge.h"
#include "level/world/WorldSystem.h"

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client {

/// Gives a level the cell grid, with occupancy and path finding: add it to a world that is built. No level of the game
/// does; the sample `paths` shows how.
class EcsWorldTicker final : public KorvaneModules::Quarlow::TickableWorldSystem {
public:
    EcsWorldTicker(KorvaneModules::Quarlow::IElements& elements, const KorvaneModules::Quarlow::IWorld& world);

    /// None once stopped.
    const Ref<EntityWorld>& EcsWorld() const { return ecsWorld; }
    EcsElementsBridge& Bridge() { return bridge; }

    void Tick() override;
    /// Ends the entity world for good.
    void Stop() override;

private:
    Ref<EntityWorld> ecsWorld;
    EcsElementsBridge bridge;
};

} // namespace Client
