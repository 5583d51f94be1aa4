/*
 * Maps the GUID of a clip to its bundle id. Two parallel lists hold the GUIDs and, for each, a
 * position in a third list of bundle ids, so that an id shared by many clips is stored once.
 */
#include "presentation/audio/AudioBundleDatabase.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace KorvaneModules::Audio::Database {

std::string AudioBundleDatabase::GetBundleID(const std::string& clipGuid) const
{
    // Searched from the back, so the latest mapping of a clip wins. The shorter length is the
    // limit should the stored lists differ.
    for (size_t i = std::min(audioAssetGUIDs.size(), audioAssetBundleIDLookups.size()); i-- > 0;) {
        if (audioAssetGUIDs[i] != clipGuid)
            continue;
        const int32_t position = audioAssetBundleIDLookups[i];
        // A position outside the list gives an empty id, just as an unknown clip does.
        return position >= 0 && position < std::ssize(uniqueBundleIDs) ? uniqueBundleIDs[position] : "";
    }
    return "";
}

void AudioBundleDatabase::AddAssetMapping(const std::string& clipGuid, const std::string& bundleId)
{
    // With the ids {a, b}, adding b gives position 1; adding c gives 2, where it is then pushed.
    const auto position = std::ranges::find(uniqueBundleIDs, bundleId) - uniqueBundleIDs.begin();
    if (position == std::ssize(uniqueBundleIDs))
        uniqueBundleIDs.push_back(bundleId);
    audioAssetGUIDs.push_back(clipGuid);
    audioAssetBundleIDLookups.push_back(static_cast<int32_t>(position));
}

void AudioBundleDatabase::Describe(TypeDescription<AudioBundleDatabase>& type)
{
    type.Stored<&AudioBundleDatabase::audioAssetGUIDs>("audioAssetGUIDs")
        .Stored<&AudioBundleDatabase::audioAssetBundleIDLookups>("audioAssetBundleIDLookups")
        .Stored<&AudioBundleDatabase::uniqueBundleIDs>("uniqueBundleIDs");
}

void AudioBundleDatabaseAsset::Describe(TypeDescription<AudioBundleDatabaseAsset>& type)
{
    type.Is<Engine::DataAsset>().Stored<&AudioBundleDatabaseAsset::asset>("asset");
}

} // namespace KorvaneModules::Audio::Database
