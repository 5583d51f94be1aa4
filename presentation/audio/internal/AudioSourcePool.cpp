/*
 * Lends audio sources to sound assets and takes them back when they end. Below its limit an asset
 * gets an idle source, or a new one if none is idle; at the limit it gets nothing or its own
 * furthest source, stopped for reuse. Each loan holds subscriptions through which an ended source
 * becomes idle and a destroyed one is forgotten.
 */
#include "presentation/audio/internal/AudioSourcePool.h"

#include <algorithm>
#include <utility>

namespace Quobelt::AudioCore {

AudioSourcePool::AudioSourcePool(Ref<IAudioSourceFactory> audioSourceFactory)
    : audioSourceFactory(std::move(audioSourceFactory))
{
}

Handle<IAudioSource> AudioSourcePool::AcquireSoundEffectSource(const Ref<ISoundAsset>& asset)
{
    const Ref<IClipEntryList> key = Engine::Cast<IClipEntryList>(asset);
    std::vector<Lent>& lent = poolPerAsset[key];
    std::erase_if(lent, [](const Lent& each) { return !each.source; }); // Destroyed in this very frame.
    // With a `MaxPool` of 3 and two sources on loan a third is handed out; the next request meets
    // the limit.
    if (static_cast<int32_t>(lent.size()) < asset->MaxPool())
        return HandOut(key, lent);
    if (asset->IgnoreAtMaxPoolSize())
        return nullptr;

    Handle<IAudioSource> furthest;
    for (const Lent& each : lent) {
        // Progress of 0.2, 0.7 and 0.5 picks the second. On a tie the earlier loan wins.
        if (!each.source->IsDoomed() && (!furthest || each.source->Progress() > furthest->Progress()))
            furthest = each.source;
    }
    if (furthest)
        furthest->Stop();
    // The source keeps its existing loan, so no entry is added. Null if all of them are doomed.
    return furthest;
}

Handle<IAudioSource> AudioSourcePool::HandOut(const Ref<IClipEntryList>& asset, std::vector<Lent>& lent)
{
    // Idle sources can be destroyed too, so dead handles are dropped before the list is taken as a
    // supply.
    std::erase_if(
        releasedAudioSources, [](const Handle<IAudioSource>& source) { return !source || source->IsDoomed(); });
    Handle<IAudioSource> source;
    if (releasedAudioSources.empty()) {
        source = audioSourceFactory->CreateAudioSource();
    } else {
        source = releasedAudioSources.front();
        releasedAudioSources.erase(releasedAudioSources.begin());
    }
    lent.push_back({source, source->Ended().Subscribe([this, asset, source] { ReleaseAudioSource(asset, source); }),
        source->SourceDestroyed().Subscribe([this, source] { Forget(source); })});
    return source;
}

void AudioSourcePool::ReleaseAudioSource(const Ref<IClipEntryList>& asset, const Handle<IAudioSource>& source)
{
    std::vector<Lent>* const lent = poolPerAsset.Find(asset);
    if (!source || !lent)
        return;
    const auto place =
        std::find_if(lent->begin(), lent->end(), [&](const Lent& each) { return each.source == source; });
    // No longer on loan, so already released or forgotten. Going on would put the source on the
    // idle list twice and lend it to two sounds.
    if (place == lent->end())
        return;
    lent->erase(place);
    source->Release();
    releasedAudioSources.push_back(source);
}

void AudioSourcePool::Forget(const Handle<IAudioSource>& source)
{
    // The destroyed event brings no asset along, so all the lists are searched.
    for (auto& [asset, lent] : poolPerAsset)
        std::erase_if(lent, [&](const Lent& each) { return each.source == source; });
}

int32_t AudioSourcePool::NumOfAudioSourcesPlaying() const
{
    int32_t playing = 0;
    for (const auto& [asset, lent] : poolPerAsset)
        playing += static_cast<int32_t>(std::count_if(
            lent.begin(), lent.end(), [](const Lent& each) { return each.source && each.source->IsPlaying(); }));
    return playing;
}

void AudioSourcePool::ClearPoolAndReleaseAllAudioSources()
{
    // Never lent again: a music player still holds its source and would turn somebody else's sound up and down.
    for (const auto& [asset, lent] : std::exchange(poolPerAsset, {})) {
        // The map is already empty here, so an event raised by these calls finds no loan and can't
        // make the source idle again.
        for (const Lent& each : lent) {
            if (!each.source)
                continue;
            each.source->Release();
            each.source->Destroy(0.0f);
        }
    }
}

} // namespace Quobelt::AudioCore
