/*
 * The common face of the silent NullAudio and the playing GameAudio_Client, which lets GameAudio
 * forward calls without knowing which one is installed.
 */
#pragma once

#include "presentation/audio/ISoundEffectPlayer.h"
#include "presentation/audio/MusicAsset.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::Quarlow {

/// The player of sounds and music that stands behind `GameAudio`.
class IGameAudio {
public:
    virtual ~IGameAudio() = default;
    virtual bool MusicEnabled() const = 0;
    virtual void SetMusicEnabled(bool value) = 0;
    virtual bool SoundEnabled() const = 0;
    virtual void SetSoundEnabled(bool value) = 0;
    // The asset may be empty: both implementations then play nothing.
    virtual void PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>& soundEffect,
        const Quobelt::AudioCore::ISoundEffectPlayer::PlayParameters& playParameters) = 0;
    // An empty asset starts nothing and stops nothing in either implementation.
    virtual void PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>& musicAsset) = 0;
    virtual void StopMusic() = 0;
    virtual void ResumeMusic() = 0;
};

} // namespace Client::Quarlow
