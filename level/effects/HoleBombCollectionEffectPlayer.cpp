/*
 * Plays the hole's bomb effect whenever the bomb collection system reports that an object that
 * loses the level was collected. The subscription is made in the constructor and held by the
 * player, while the particles belong to the component.
 */
#include "level/effects/HoleBombCollectionEffectPlayer.h"

#include "engine/types/TypeDescription.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/effects/LayeredEffect.h"

namespace Client {

void HoleBombCollectionEffectPlayerComponent::PlayEffect() const
{
    // The handle is dereferenced unchecked, so the component needs its particleSystem set.
    LayeredEffect::Play(*particleSystem);
}

void HoleBombCollectionEffectPlayerComponent::Describe(TypeDescription<HoleBombCollectionEffectPlayerComponent>& type)
{
    type.Is<Component>().Stored<&HoleBombCollectionEffectPlayerComponent::particleSystem>("particleSystem");
}

HoleBombCollectionEffectPlayer::HoleBombCollectionEffectPlayer(
    BombCollectionHandlingSystem& bombCollectionSystem, Handle<HoleBombCollectionEffectPlayerComponent> component)
    : loseLevelObjectCollected(
          bombCollectionSystem.LoseLevelObjectCollected().Subscribe([component] { component->PlayEffect(); }))
{
}

} // namespace Client
