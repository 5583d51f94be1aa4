/*
 * Puts two switches and a memory for music in front of the managed players. PlayMusic and
 * ResumeMusic both end in the private Play, which does nothing while music is off or no asset is
 * remembered.
 */
#pragma once

#include "presentation/audio/IGameAudio.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"
#include "presentation/audio/IMusicPlayer.h"

namespace KorvaneModules::Audio {

/// Plays what the game asks for, and remembers which music that was. Music and sounds are off at first.
class GameAudio_Client final : public ::Client::Quarlow::IGameAudio {
public:
    GameAudio_Client(Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer,
        Ref<Quobelt::AudioCore::IManagedMusicPlayer> musicPlayer);

    bool MusicEnabled() const override { return musicEnabled; }
    void SetMusicEnabled(bool value) override;
    bool SoundEnabled() const override { return soundEnabled; }
    // Asked only when a sound starts, so switching off doesn't cut off what already sounds.
    void SetSoundEnabled(bool value) override { soundEnabled = value; }
    void PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>& soundEffect,
        const Quobelt::AudioCore::ISoundEffectPlayer::PlayParameters& playParameters) override;
    void PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>& musicAsset) override;
    void StopMusic() override;
    void ResumeMusic() override;

private:
    void Play(float fadeSeconds);

    Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer;
    Ref<Quobelt::AudioCore::IManagedMusicPlayer> musicPlayer;
    // Survives StopMusic, so that ResumeMusic has something to start.
    Ref<Quobelt::AudioCore::MusicAsset> currentMusicAsset;
    // Set by Play, cleared by StopMusic. While true, PlayMusic changes over in 2 seconds;
    // otherwise it passes 0.
    bool isMusicHeard = false;
    bool musicEnabled = false;
    bool soundEnabled = false;
};

} // namespace KorvaneModules::Audio
