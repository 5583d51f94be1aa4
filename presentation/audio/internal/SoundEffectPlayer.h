/*
 * Declares the player of a single sound effect, which can also ask for the music to be docked. It
 * holds no handle to the sources it starts, so questions about playing and the call to stop go to
 * the pool as a whole.
 */
#pragma once

#include "foundation/random/IRandom.h"
#include "presentation/audio/IAudioSettings.h"
#include "presentation/audio/IAudioSourcePool.h"
#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/ISoundEffectPlayer.h"
#include "presentation/audio/LoadedSoundData.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <limits>
#include <optional>

namespace Quobelt::AudioCore {

class SoundEffectPlayer final : public ISoundEffectPlayer, public IMusicDockRequester {
public:
    SoundEffectPlayer(Ref<KorvaneModules::Random::IRandom> random, Ref<ISoundEffectAsset> soundEffectAsset,
        Ref<IAudioSettings> audioSettings, Ref<IAudioSourcePool> audioSourcePool,
        Ref<IAudioAssetLoader> audioAssetLoader);

    Event<ISoundEffectAsset&>& EffectPlayed() override { return effectPlayed; }
    bool IsPlaying() const override { return audioSourcePool->NumOfAudioSourcesPlaying() > 0; }
    void Play() override { Play(DefaultPlayParameters); }
    void Play(const PlayParameters& parameters) override;
    void Stop() override { audioSourcePool->ClearPoolAndReleaseAllAudioSources(); }
    void Unload() override;
    Event<float>& RequestDockingMusic() override { return requestDockingMusic; }

private:
    // PitchFor reads tonalHalfSteps only when useTonalPitch is set. Used there, this minimum would
    // bring the power down to 0.
    static constexpr PlayParameters DefaultPlayParameters = {.tonalHalfSteps = std::numeric_limits<int32_t>::min()};

    const LoadedSoundData::LoadedClip* PickClip() const;
    bool IsCoolingDown();
    float PitchFor(const PlayParameters& parameters) const;
    float PitchOfAsset() const;

    // Serves the pitch variance alone; half steps and clips are drawn by other helpers.
    Ref<KorvaneModules::Random::IRandom> random;
    Ref<ISoundEffectAsset> soundEffectAsset;
    // This and clipEntries are casts of soundEffectAsset, so they have to stay declared after it.
    Ref<ISoundAsset> soundAsset;
    Ref<IClipEntryList> clipEntries;
    Ref<IAudioSettings> audioSettings;
    Ref<IAudioSourcePool> audioSourcePool;
    Ref<IAudioAssetLoader> audioAssetLoader;

    std::optional<LoadedSoundData> loadedData; // from the first start on
    // The last start that IsCoolingDown let through; without a cooldown it isn't updated.
    double lastPlayedTimestamp = 0.0; // seconds of game time
    Event<ISoundEffectAsset&> effectPlayed;
    Event<float> requestDockingMusic;
};

} // namespace Quobelt::AudioCore
