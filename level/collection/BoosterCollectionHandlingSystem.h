#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
class IWorld;
} // namespace KorvaneModules::Quarlow

namespace Client {

/// Starts the booster of a collected booster item and gives the item back to the world's pool.
class BoosterCollectionHandlingSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    BoosterCollectionHandlingSystem(
        const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& services, KorvaneModules::Quarlow::IWorld& world);

private:
    Subscription elementCollected;
};

} // namespace Client
