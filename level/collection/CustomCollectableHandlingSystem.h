#pragma once

#include "level/collection/CollectionHoleSizeIncreaser.h"

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client {

/// Scores collected elements that say themselves what they are worth.
class CustomCollectableHandlingSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    CustomCollectableHandlingSystem(KorvaneModules::Quarlow::IWorld& world, CollectionHoleSizeIncreaser& increaser);

private:
    Subscription elementCollected;
};

} // namespace Client
