#pragma once

#include "fibers/Fiber.h"
#include "presentation/audio/IAudioSettings.h"
#include "presentation/audio/IAudioSourcePool.h"
#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/LoadedSoundData.h"
#include "presentation/audio/MusicPlayerSettings.h"
#include "presentation/audio/SoundAsset.h"

#include <cstdint>

namespace Quobelt::AudioCore {

class IMusicAsset;

/// Silent, playing, docked or fading out. What is heard is always the clip's volume times the fade factor times the
/// settings' volume: fades and docks move only the factor, and never two of them at a time.
class MusicPlayer final : public IMusicPlayer, public IDockablePlayer {
public:
    MusicPlayer(const Ref<IMusicAsset>& musicAsset, Ref<IAudioSettings> audioSettings,
        Ref<IAudioSourcePool> audioSourcePool, Ref<IAudioAssetLoader> audioAssetLoader);

    bool IsPlaying() const override;
    void Play(float fadeDuration) override;
    void Stop(float fadeDuration) override;
    void Unload() override;
    void Dock(float duration) override;

private:
    bool StartClip(const LoadedSoundData::LoadedClip& clip);
    void StopAtOnce();
    void FadeIn(float duration);
    void WriteVolume();

    /// Follows the settings while it plays.
    Fibers::Routine KeepVolume();
    Fibers::Routine Fade(float duration, float target);
    Fibers::Routine FadeOut(float duration);
    Fibers::Routine DockFor(float duration);

    Ref<ISoundAsset> soundAsset;
    Ref<IClipEntryList> clipEntries;
    Ref<IAudioSettings> audioSettings;
    Ref<IAudioSourcePool> audioSourcePool;
    Ref<IAudioAssetLoader> audioAssetLoader;
    Ref<MusicPlayerSettings> musicPlayerSettings;

    Handle<IAudioSource> audioSource;
    int32_t sequentialStep = -1; // the clip that was started last
    bool isStopping = false;
    float clipVolume = 1.0f;
    float fadeVolume = 1.0f;

    Fibers::Fiber fadeFiber;
    Fibers::Fiber volumeFiber;
};

} // namespace Quobelt::AudioCore
