#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class BaseWorld;
}

namespace Client {

/// Remembers what was collected in the level, for its report. Made before the world is built.
class EatenElementsCounter final : public KorvaneModules::Quarlow::WorldSystem {
public:
    explicit EatenElementsCounter(KorvaneModules::Quarlow::BaseWorld& world);

    /// In the order of collecting, each as often as it was collected.
    const std::vector<std::string>& EatenElementIds() const { return eatenElementIds; }
    int AmountOfElementsAtLevelStart() const { return amountOfElementsAtLevelStart; }
    int AmountOfElementsCollected() const { return static_cast<int>(eatenElementIds.size()); }

private:
    std::vector<std::string> eatenElementIds;
    int amountOfElementsAtLevelStart = 0;
    Subscription worldBuilt;
    Subscription elementCollected;
};

} // namespace Client
