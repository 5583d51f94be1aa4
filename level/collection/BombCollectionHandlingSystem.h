#pragma once

#include "level/world/ElementComponent.h"
#include "level/world/WorldSystem.h"

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client {

/// Marks elements that lose the level when they are collected.
class LoseLevelOnCollection final : public ::Code::Client::Quarlow::ElementComponent {
public:
    static void Describe(TypeDescription<LoseLevelOnCollection>& type);
};

/// Tells when an element with a `LoseLevelOnCollection` was collected.
class BombCollectionHandlingSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    explicit BombCollectionHandlingSystem(KorvaneModules::Quarlow::IWorld& world);

    Event<>& LoseLevelObjectCollected() { return loseLevelObjectCollected; }

private:
    Event<> loseLevelObjectCollected;
    Subscription elementCollected;
};

} // namespace Client
