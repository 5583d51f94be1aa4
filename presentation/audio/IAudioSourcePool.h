#pragma once

#include "presentation/audio/IAudioSource.h"

#include <cstdint>

namespace Quobelt::AudioCore {

class IClipEntryList;
class ISoundAsset;

/// Lends out the sources that everything plays on, so many for each asset.
class IAudioSourcePool {
public:
    virtual ~IAudioSourcePool() = default;
    /// For music too. None when the asset has all it may have and doesn't want its own copies cut off.
    /// The source comes back by itself when it ends.
    virtual Handle<IAudioSource> AcquireSoundEffectSource(const Ref<ISoundAsset>& asset) = 0;
    /// A source that the asset doesn't have is let alone.
    virtual void ReleaseAudioSource(const Ref<IClipEntryList>& asset, const Handle<IAudioSource>& source) = 0;
    virtual int32_t NumOfAudioSourcesPlaying() const = 0;
    virtual void ClearPoolAndReleaseAllAudioSources() = 0;
};

} // namespace Quobelt::AudioCore
