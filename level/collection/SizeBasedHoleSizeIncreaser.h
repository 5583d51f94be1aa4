#pragma once

#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/world/ElementComponent.h"

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client::Quarlow {
class SizeBasedScoreSettings;
}

namespace Client {

/// Marks elements that are worth points by their size.
class SizeBasedHoleSizeIncreaserComponent final : public ::Code::Client::Quarlow::ElementComponent {
public:
    static void Describe(TypeDescription<SizeBasedHoleSizeIncreaserComponent>& type);
};

/// Scores collected elements that are so marked.
class SizeBasedHoleSizeIncreaser final : public KorvaneModules::Quarlow::WorldSystem {
public:
    SizeBasedHoleSizeIncreaser(KorvaneModules::Quarlow::IWorld& world, Ref<Quarlow::SizeBasedScoreSettings> settings,
        CollectionHoleSizeIncreaser& increaser);

private:
    Subscription elementCollected;
};

} // namespace Client
