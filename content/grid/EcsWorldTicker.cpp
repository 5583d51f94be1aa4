/*
 * Owns the entity world and drives it: each tick first copies the poses, then runs the systems on
 * them.
 */
#include "content/grid/EcsWorldTicker.h"

#include "content/grid/EcsMapCreator.h"
#include "content/grid/ElementCellOccupier.h"
#include "content/grid/PathingSystem.h"
#include "engine/core/Clock.h"

namespace Client {

EcsWorldTicker::EcsWorldTicker(
    KorvaneModules::Quarlow::IElements& elements, const KorvaneModules::Quarlow::IWorld& world)
    : ecsWorld(MakeRef<EntityWorld>("World"))
    , bridge(elements, *ecsWorld)
{
    // Before the systems: the occupier asks for the map entity when it is built, which throws
    // without one.
    EcsMapCreator::CreateMapDataEntity(*ecsWorld, world);
    ecsWorld->AddSystem(std::make_unique<Occupiers::ElementCellOccupier>(*ecsWorld));
    ecsWorld->AddSystem(std::make_unique<PathingSystem>(*ecsWorld));
}

void EcsWorldTicker::Tick()
{
    if (!ecsWorld)
        return;
    bridge.Tick();
    ecsWorld->Update(Engine::Clock::FrameTime());
}

void EcsWorldTicker::Stop()
{
    // First, while the world that the bridge points to is still held here.
    bridge.Stop();
    ecsWorld = nullptr;
}

} // namespace Client
