#include "presentation/audio/GameAudio_Client.h"

#include <utility>

namespace KorvaneModules::Audio {

namespace {

/// The time in which one piece of music gives way to another. A new piece is only worked out when it starts, which
/// takes a second or more, and the old one is to be heard until then.
constexpr float ChangeSeconds = 2.0f;

} // namespace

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
    Play(isMusicHeard ? ChangeSeconds : 0.0f);
}

void GameAudio_Client::StopMusic()
{
    isMusicHeard = false;
    musicPlayer->Stop();
}

void GameAudio_Client::ResumeMusic()
{
    Play(0.0f);
}

void GameAudio_Client::Play(float fadeSeconds)
{
    if (!musicEnabled || !currentMusicAsset)
        return;
    isMusicHeard = true;
    musicPlayer->Play(currentMusicAsset, fadeSeconds);
}

} // namespace KorvaneModules::Audio
