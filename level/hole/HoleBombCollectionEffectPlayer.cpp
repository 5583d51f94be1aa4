/*
 * Plays the hole's particle effect whenever `BombCollectionHandlingSystem` reports that a
 * lose-level object was collected. The component holds the particle system, while the player
 * merely ties it to the event through its subscription.
 */
#include "level/hole/HoleBombCollectionEffectPlayer.h"

#include "engine/core/TypeDescription.h"
#include "level/hole/BombCollectionHandlingSystem.h"
#include "level/hole/LayeredEffect.h"

namespace Client {

void HoleBombCollectionEffectPlayerComponent::PlayEffect() const
{
    LayeredEffect::Play(*particleSystem);
}

void HoleBombCollectionEffectPlayerComponent::Describe(TypeDescription<HoleBombCollectionEffectPlayerComponent>& type)
{
    type.Is<Component>().Stored<&HoleBombCollectionEffectPlayerComponent::particleSystem>("particleSystem");
}

// The handler copies the handle, not the player's address. The component has to exist whenever the
// event is raised.
HoleBombCollectionEffectPlayer::HoleBombCollectionEffectPlayer(
    BombCollectionHandlingSystem& bombCollectionSystem, Handle<HoleBombCollectionEffectPlayerComponent> component)
    : loseLevelObjectCollected(
          bombCollectionSystem.LoseLevelObjectCollected().Subscribe([component] { component->PlayEffect(); }))
{
}

} // namespace Client
