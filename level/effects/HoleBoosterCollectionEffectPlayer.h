#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Particles;
}

namespace KorvaneModules::Quarlow {
class IBooster;
class IBoosters;
} // namespace KorvaneModules::Quarlow

namespace Client {

class CollectionHoleSizeIncreaser;

/// Sits on the hole's object, and has the effects of its growth and of boosters.
class HoleBoosterCollectionEffectPlayerComponent final : public Component {
public:
    Handle<Engine::Particles> sizeIncreaseEffect;
    Handle<Engine::Particles> timeIncreaseEffect;
    Handle<Engine::Particles> timedSizeIncreaseEffect;
    Handle<Engine::Particles> sizeIncreaseEffectDueToNormalCollection;

    void PlaySizeIncreaseEffect() const;
    void PlayTimeIncreaseEffect() const;
    void PlayTimedSizeIncreaseEffect() const;
    void PlaySizeIncreaseEffectDueToNormalCollection() const;

    static void Describe(TypeDescription<HoleBoosterCollectionEffectPlayerComponent>& type);
};

/// Shows on the hole that it has grown, or that a booster has brought size or time. One for each level.
class HoleBoosterCollectionEffectPlayer final {
public:
    HoleBoosterCollectionEffectPlayer(Handle<HoleBoosterCollectionEffectPlayerComponent> component,
        KorvaneModules::Quarlow::IBoosters& boosters, CollectionHoleSizeIncreaser& collectionHoleSizeIncreaser);

    /// Stops listening to the boosters, which outlive the level.
    void Teardown() { boosterStarted = {}; }

private:
    Subscription holeGrew;
    Subscription boosterStarted;
};

} // namespace Client
