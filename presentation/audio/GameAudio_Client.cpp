#include "presentation/audio/GameAudio_Client.h"

namespace KorvaneModules::Audio {

GameAudio_Client::GameAudio_Client(Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer,
    Ref<Quobelt::AudioCore::IManagedMusicPlayer> musicPlayer)
    : soundEffectPlayer(std::move(soundEffectPlayer))
    , musicPlayer(std::move(musicPlayer))
{
}

void GameAudio_Client::SetMusicEnabled(bool value)
{
    musicEnabled = value;
    if (value)
        ResumeMusic();
    else
        StopMusic();
}

void GameAudio_Client::PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>& soundEffect,
    const Quobelt::AudioCore::ISoundEffectPlayer::PlayParameters& playParameters)
{
    if (soundEnabled && soundEffect)
        soundEffectPlayer->Play(soundEffect, playParameters);
}

void GameAudio_Client::PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>& musicAsset)
{
    currentMusicAsset = musicAsset; // Also while music is off: it plays when that changes.
    ResumeMusic();
}

void GameAudio_Client::ResumeMusic()
{
    if (musicEnabled)
        musicPlayer->Play(currentMusicAsset, 0.0f);
}

} // namespace KorvaneModules::Audio
