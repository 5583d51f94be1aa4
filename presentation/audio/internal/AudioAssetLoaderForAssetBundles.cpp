/*
 * Gathers the clips of an asset's local entries in their order, each paired with its entry.
 */
#include "presentation/audio/internal/AudioAssetLoaderForAssetBundles.h"

namespace KorvaneModules::Audio {

using Quobelt::AudioCore::ClipEntry;
using Quobelt::AudioCore::LoadedSoundData;

LoadedSoundData AudioAssetLoaderForAssetBundles::LoadAudioClips(const Quobelt::AudioCore::IClipEntryList& asset)
{
    LoadedSoundData loaded;
    for (const ClipEntry& entry : asset.ClipEntries()) {
        // Other entries are left out, so the result may be shorter than the list, or empty.
        if (entry.IsLocal())
            loaded.clips.push_back({entry.LocalAudioClip(), entry});
    }
    return loaded;
}

} // namespace KorvaneModules::Audio
