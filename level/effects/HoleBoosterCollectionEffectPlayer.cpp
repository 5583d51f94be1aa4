/*
 * Plays one of four particle effects on the hole, for growth through collecting or for a booster
 * that starts. Growth arrives through an event of its own and has a fixed effect, while a started
 * booster is matched by its id in PlayEffectOf. The component holds the effects, and the player
 * holds the two subscriptions that trigger them.
 */
#include "level/effects/HoleBoosterCollectionEffectPlayer.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/BoosterIds.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/ObjectBoosters.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/effects/LayeredEffect.h"

namespace Client {

using namespace Quarlow;
using KorvaneModules::Quarlow::IBooster;

namespace {

// Boosters from different sources share an effect: ObjectTimeIncreaser and the pre-game
// TIME_INCREASE both play the time effect. An id that matches none of the cases plays nothing, so
// a new booster stays without an effect until it is added here.
void PlayEffectOf(const std::string& boosterId, const HoleBoosterCollectionEffectPlayerComponent& effects)
{
    if (boosterId == ObjectScoreIncreaser::BoosterId || boosterId == PreGameBoosters::PERMANENT_SIZE_INCREASE)
        effects.PlaySizeIncreaseEffect();
    else if (boosterId == ObjectTimeIncreaser::BoosterId || boosterId == PreGameBoosters::TIME_INCREASE)
        effects.PlayTimeIncreaseEffect();
    else if (boosterId == InGameBoosters::TIMED_SIZE_INCREASE)
        effects.PlayTimedSizeIncreaseEffect();
}

} // namespace

void HoleBoosterCollectionEffectPlayerComponent::PlaySizeIncreaseEffect() const
{
    LayeredEffect::Play(*sizeIncreaseEffect);
}

void HoleBoosterCollectionEffectPlayerComponent::PlayTimeIncreaseEffect() const
{
    LayeredEffect::Play(*timeIncreaseEffect);
}

void HoleBoosterCollectionEffectPlayerComponent::PlayTimedSizeIncreaseEffect() const
{
    LayeredEffect::Play(*timedSizeIncreaseEffect);
}

void HoleBoosterCollectionEffectPlayerComponent::PlaySizeIncreaseEffectDueToNormalCollection() const
{
    LayeredEffect::Play(*sizeIncreaseEffectDueToNormalCollection);
}

void HoleBoosterCollectionEffectPlayerComponent::Describe(
    TypeDescription<HoleBoosterCollectionEffectPlayerComponent>& type)
{
    using Self = HoleBoosterCollectionEffectPlayerComponent;
    // The Play methods dereference their handles unchecked, so the four effects have to be set in
    // the stored component.
    type.Is<Component>()
        .Stored<&Self::sizeIncreaseEffect>("sizeIncreaseEffect")
        .Stored<&Self::timeIncreaseEffect>("timeIncreaseEffect")
        .Stored<&Self::timedSizeIncreaseEffect>("timedSizeIncreaseEffect")
        .Stored<&Self::sizeIncreaseEffectDueToNormalCollection>("sizeIncreaseEffectDueToNormalCollection");
}

HoleBoosterCollectionEffectPlayer::HoleBoosterCollectionEffectPlayer(
    Handle<HoleBoosterCollectionEffectPlayerComponent> component, KorvaneModules::Quarlow::IBoosters& boosters,
    CollectionHoleSizeIncreaser& collectionHoleSizeIncreaser)
{
    // This subscription lasts as long as the player, since Teardown ends just the one to the
    // boosters.
    holeGrew = collectionHoleSizeIncreaser.HoleSizeIncreasedDueToCollection().Subscribe(
        [component] { component->PlaySizeIncreaseEffectDueToNormalCollection(); });
    // The component is dereferenced when a booster starts, not now, so it has to be there for as
    // long as the subscription lasts.
    boosterStarted = boosters.BoosterStarted().Subscribe(
        [component](const IBooster& booster) { PlayEffectOf(booster.Id(), *component); });
}

} // namespace Client
