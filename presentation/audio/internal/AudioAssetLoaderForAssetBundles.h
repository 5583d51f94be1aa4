#pragma once

#include "presentation/audio/LoadedSoundData.h"

namespace KorvaneModules::Audio {

/// Finds the clips that ship with the game. One that can't be found is silence.
class AudioAssetLoaderForAssetBundles final : public Quobelt::AudioCore::IAudioAssetLoader {
public:
    Quobelt::AudioCore::LoadedSoundData LoadAudioClips(const Quobelt::AudioCore::IClipEntryList& asset) override;
    void UnloadAudioClips(const Quobelt::AudioCore::IClipEntryList&) override { }
};

} // namespace KorvaneModules::Audio
