/*
 * Makes the playing GameAudio_Client, gives it the player's two switches and installs it behind
 * GameAudio. The switches are copied once, during construction; the composer doesn't listen for
 * later changes.
 */
#include "presentation/audio/QuarlowAudioComposer.h"

#include "engine/types/TypeDescription.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/GameAudio_Client.h"
#include "presentation/audio/IClientAudioSettings.h"

namespace Code::Client::Audio::HoleAudio {

QuarlowAudioComposer::QuarlowAudioComposer(const Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer>& soundEffectPlayer,
    const Ref<Quobelt::AudioCore::IManagedMusicPlayer>& musicPlayer,
    const Ref<KorvaneModules::AudioSystem::IClientAudioSettings>& settings)
{
    const auto client = MakeRef<KorvaneModules::Audio::GameAudio_Client>(soundEffectPlayer, musicPlayer);
    // Needed because a new client has both switches off. No music is remembered yet, so switching
    // on starts nothing, while switching off also stops the managed music player.
    client->SetMusicEnabled(settings->IsAllowedToPlayMusic());
    client->SetSoundEnabled(settings->IsAllowedToPlaySoundEffects());
    ::Client::Quarlow::GameAudio::Initialize(client);
}

void QuarlowAudioComposer::Describe(TypeDescription<QuarlowAudioComposer>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<Quobelt::AudioCore::IManagedSoundEffectPlayer, Quobelt::AudioCore::IManagedMusicPlayer,
            KorvaneModules::AudioSystem::IClientAudioSettings>("soundEffectPlayer", "musicPlayer", "settings");
}

} // namespace Code::Client::Audio::HoleAudio
