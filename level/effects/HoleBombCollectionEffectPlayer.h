#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Particles;
}

namespace Client {

class BombCollectionHandlingSystem;

/// Sits on the hole's object, and has the effect of a bomb that went off in it.
class HoleBombCollectionEffectPlayerComponent final : public Component {
public:
    Handle<Engine::Particles> particleSystem;

    void PlayEffect() const;

    static void Describe(TypeDescription<HoleBombCollectionEffectPlayerComponent>& type);
};

/// Lets a swallowed bomb go off. Listens as long as it lives: keep it until the level is torn down.
class HoleBombCollectionEffectPlayer final {
public:
    HoleBombCollectionEffectPlayer(
        BombCollectionHandlingSystem& bombCollectionSystem, Handle<HoleBombCollectionEffectPlayerComponent> component);

private:
    Subscription loseLevelObjectCollected;
};

} // namespace Client
