/*
 * Plays a sound when the world reports a collected element and when a booster starts. The sounds
 * come from a component that holds one default for collecting and a list of booster sounds by id.
 * The player subscribes in its constructor and looks a sound up anew at each event.
 */
#include "level/effects/HoleAudioPlayer.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "presentation/audio/GameAudio.h"

#include <algorithm>

namespace Client {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::IBooster;
using Quarlow::GameAudio;

void HoleAudioReferences::SoundById::Describe(TypeDescription<SoundById>& type)
{
    type.Stored<&SoundById::id>("id").Stored<&SoundById::sound>("sound");
}

Ref<Quobelt::AudioCore::SoundEffectAsset> HoleAudioReferences::GetBoosterSound(std::string_view id) const
{
    // The first entry with the id wins if there are several.
    const auto found = std::ranges::find(boosterSounds, id, &SoundById::id);
    return found == boosterSounds.end() ? nullptr : found->sound;
}

void HoleAudioReferences::Describe(TypeDescription<HoleAudioReferences>& type)
{
    type.Is<Component>()
        .Stored<&HoleAudioReferences::defaultCollect>("defaultCollect")
        .Stored<&HoleAudioReferences::boosterSounds>("boosterSounds");
}

HoleAudioPlayer::HoleAudioPlayer(
    Handle<HoleAudioReferences> audioReferences, KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices)
{
    // Captures the handle by value and not the player, so the handler doesn't depend on the
    // player's address.
    elementCollected = levelPlayServices.World().ElementCollected().Subscribe(
        [audioReferences](const Element&) { GameAudio::PlaySound(audioReferences->DefaultCollect()); });
    boosterStarted =
        levelPlayServices.Boosters().BoosterStarted().Subscribe([audioReferences](const IBooster& booster) {
            // For a booster without an entry this passes null on to PlaySound.
            GameAudio::PlaySound(audioReferences->GetBoosterSound(booster.Id()));
        });
}

} // namespace Client
