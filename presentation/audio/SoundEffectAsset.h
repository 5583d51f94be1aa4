#pragma once

#include "presentation/audio/SoundAsset.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Quobelt::AudioCore {

enum class PitchMode : int32_t {
    Multiplier = 0, // anywhere within `pitchVariance`
    Tonal = 1, // one of `allowedHalfSteps`
};

void Describe(TypeDescription<PitchMode>& type);

class ISoundEffectAsset {
public:
    virtual ~ISoundEffectAsset() = default;
    virtual float Volume() const = 0;
    virtual float Cooldown() const = 0;
    virtual float LowerVolumePerPlayingSound() const = 0;
    virtual float SequentialPitch() const = 0;
    virtual float PitchVariance() const = 0;
    virtual float PitchForAllVariations() const = 0;
    virtual AudioCore::PitchMode GetPitchMode() const = 0;
    virtual const std::string& EffectName() const = 0;
    virtual bool Loop() const = 0;
    virtual const std::vector<int32_t>& AllowedHalfSteps() const = 0;
    virtual bool DockMusicWhenPlayed() const = 0;
    virtual float DockDuration() const = 0;
};

/// A sound: each start plays one of its clips, by chance, and a little differently if wanted.
class SoundEffectAsset final : public SoundAsset, public ISoundEffectAsset {
public:
    float volume = 1.0f;
    /// Seconds that have to pass between two starts; 0 for none.
    float cooldown = 0.0f;
    /// Pitches lie between 1 - this and 1 + this.
    float pitchVariance = 0.0f;
    /// Factor on every pitch.
    float pitchForAllVariations = 1.0f;
    /// Kept for content; nothing applies it.
    float sequentialPitch = 0.0f;
    AudioCore::PitchMode pitchMode = AudioCore::PitchMode::Multiplier;
    /// Taken off the volume for everything that is playing at the start.
    float lowerVolumePerPlayingSound = 0.0f;
    bool loop = false;
    /// Tonal pitches: half steps up from the clip's own.
    std::vector<int32_t> allowedHalfSteps;
    /// Lowers the music for `dockDuration` seconds. Sounds that code plays through `GameAudio` never do.
    bool dockMusicWhenPlayed = false;
    float dockDuration = 0.0f;

    float Volume() const override { return volume; }
    void SetVolume(float value) { volume = value; }
    float Cooldown() const override { return cooldown; }
    float LowerVolumePerPlayingSound() const override { return lowerVolumePerPlayingSound; }
    float SequentialPitch() const override { return sequentialPitch; }
    float PitchVariance() const override { return pitchVariance; }
    float PitchForAllVariations() const override { return pitchForAllVariations; }
    AudioCore::PitchMode GetPitchMode() const override { return pitchMode; }
    const std::string& EffectName() const override { return Name(); }
    bool Loop() const override { return loop; }
    const std::vector<int32_t>& AllowedHalfSteps() const override { return allowedHalfSteps; }
    bool DockMusicWhenPlayed() const override { return dockMusicWhenPlayed; }
    float DockDuration() const override { return dockDuration; }
    void SetDockDuration(float value) { dockDuration = value; }

    static void Describe(TypeDescription<SoundEffectAsset>& type);
};

} // namespace Quobelt::AudioCore
