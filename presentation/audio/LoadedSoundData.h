#pragma once

#include "presentation/audio/ClipEntry.h"

#include <cstdint>
#include <vector>

namespace Quobelt::AudioCore {

/// The clips of an asset, ready to be played.
struct LoadedSoundData {
    struct LoadedClip {
        /// None when it couldn't be found: then this one is silence.
        Ref<Engine::AudioClip> audioClip;
        ClipEntry definition;
    };

    std::vector<LoadedClip> clips;

    int32_t Count() const { return static_cast<int32_t>(clips.size()); }
};

class IAudioAssetLoader {
public:
    virtual ~IAudioAssetLoader() = default;
    virtual LoadedSoundData LoadAudioClips(const IClipEntryList& asset) = 0;
    virtual void UnloadAudioClips(const IClipEntryList& asset) = 0;
};

} // namespace Quobelt::AudioCore
