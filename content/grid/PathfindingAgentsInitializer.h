#pragma once

#include "content/grid/EcsElementsBridge.h"
#include "level/world/WorldSystem.h"

namespace Client {

/// Makes an agent of every element that carries a `PathfindingAgentElement`, from its first start to its first stop.
/// Add it to the world after the `EcsWorldTicker` whose entity world and bridge it is given.
class PathfindingAgentsInitializer final : public KorvaneModules::Quarlow::WorldSystem {
public:
    PathfindingAgentsInitializer(KorvaneModules::Quarlow::IElements& elements, const Ref<EntityWorld>& ecsWorld,
        const EcsElementsBridge& bridge);

    void Start() override;
    void Stop() override { elementAdded = {}; }
    void TryInitialize(KorvaneModules::Quarlow::Element& element);

private:
    KorvaneModules::Quarlow::IElements& elements;
    Engine::WeakRef<EntityWorld> ecsWorld;
    const EcsElementsBridge& bridge;
    bool wasStarted = false;
    Subscription elementAdded;
};

} // namespace Client
