#pragma once

#include "presentation/audio/IAudioSourcePool.h"
#include "presentation/audio/SoundAsset.h"

#include <vector>

namespace Quobelt::AudioCore {

/// Has as many sources as ever sounded at the same time. Each is lent to one asset or idle.
class AudioSourcePool final : public IAudioSourcePool {
public:
    explicit AudioSourcePool(Ref<IAudioSourceFactory> audioSourceFactory);

    Handle<IAudioSource> AcquireSoundEffectSource(const Ref<ISoundAsset>& asset) override;
    void ReleaseAudioSource(const Ref<IClipEntryList>& asset, const Handle<IAudioSource>& source) override;
    int32_t NumOfAudioSourcesPlaying() const override;
    void ClearPoolAndReleaseAllAudioSources() override;

private:
    /// Hears its source only as long as it is lent.
    struct Lent {
        Handle<IAudioSource> source;
        Subscription ended;
        Subscription destroyed;
    };

    Handle<IAudioSource> HandOut(const Ref<IClipEntryList>& asset, std::vector<Lent>& lent);
    void Forget(const Handle<IAudioSource>& source);

    Ref<IAudioSourceFactory> audioSourceFactory;
    std::vector<Handle<IAudioSource>> releasedAudioSources; // the one released longest ago first
    OrderedMap<Ref<IClipEntryList>, std::vector<Lent>> poolPerAsset;
};

} // namespace Quobelt::AudioCore
