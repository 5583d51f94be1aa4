#pragma once

#include "presentation/audio/IGameAudio.h"

namespace Client::Quarlow {

/// Where every part of the game plays its sounds and changes the music. Silent until the start-up has installed the
/// real player; missing sounds are silence. Main thread only.
class GameAudio {
public:
    /// Does nothing but keep the two switches.
    class NullAudio;

    /// A pitch above 0 is played instead of the sound's own. Never lowers the music.
    static void PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>& soundEffect, float pitchOverride = 0.0f);
    /// Music goes on until other music is asked for. None: the present music goes on, and nothing is remembered.
    static void PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>& musicAsset);
    static void StopMusic();
    /// The music that was last asked for, from the beginning of its next clip.
    static void ResumeMusic();

    static bool MusicEnabled();
    static void SetMusicEnabled(bool value);
    static bool SoundEnabled();
    static void SetSoundEnabled(bool value);

    static void Initialize(const Ref<IGameAudio>& instance);
    /// Before the first scene: silent again.
    static void ResetStaticState();

    static void Describe(TypeDescription<GameAudio>& type);
};

} // namespace Client::Quarlow
