#pragma once

#include "presentation/audio/GameAudio.h"
#include "presentation/audio/MusicAsset.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <algorithm>
#include <string>
#include <vector>

/// Takes the place of the game's sound, with `GameAudio::Initialize`, and notes what is asked for.
class HeardSounds final : public Client::Quarlow::IGameAudio {
public:
    /// Of sounds and music, in order; "nothing" for a missing one.
    std::vector<std::string> names;

    long Count(std::string_view name) const { return std::ranges::count(names, name); }

    bool MusicEnabled() const override { return true; }
    void SetMusicEnabled(bool) override { }
    bool SoundEnabled() const override { return true; }
    void SetSoundEnabled(bool) override { }
    void PlaySound(const Engine::Ref<Quobelt::AudioCore::SoundEffectAsset>& sound,
        const Quobelt::AudioCore::ISoundEffectPlayer::PlayParameters&) override
    {
        names.push_back(sound ? sound->Name() : "nothing");
    }
    void PlayMusic(const Engine::Ref<Quobelt::AudioCore::MusicAsset>& music) override
    {
        names.push_back(music ? music->Name() : "nothing");
    }
    void StopMusic() override { }
    void ResumeMusic() override { }
};
