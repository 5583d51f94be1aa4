/*
 * Looks up levels in a database's index, where each is given by its name in the bundle and not by
 * a direct reference. LevelAssetReferencesWithTracks::Get asks a track for a replacement and falls
 * back to the main levels. The Describe methods list the stored members, with metadata marked
 * optional.
 */
#include "level/databases/LevelAssetReferencesDatabase.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

void LevelAssetReference::Describe(TypeDescription<LevelAssetReference>& type)
{
    type.Stored<&LevelAssetReference::assetId>("assetId")
        .Stored<&LevelAssetReference::trackId>("trackId")
        .Stored<&LevelAssetReference::metaData>("metaData", Engine::Optional);
}

void LevelAssetReferenceWithIndex::Describe(TypeDescription<LevelAssetReferenceWithIndex>& type)
{
    type.Is<LevelAssetReference>().Stored<&LevelAssetReferenceWithIndex::index>("index");
}

const LevelAssetReference* LevelAssetReferencesTrack::TryGetLevel(int index) const
{
    const auto found = std::ranges::find(indexedLevels, index, &LevelAssetReferenceWithIndex::index);
    // The pointer leads into indexedLevels, so a change to that list may leave it dangling.
    return found == indexedLevels.end() ? nullptr : &*found;
}

void LevelAssetReferencesTrack::Describe(TypeDescription<LevelAssetReferencesTrack>& type)
{
    type.Stored<&LevelAssetReferencesTrack::trackId>("trackId").Stored<&LevelAssetReferencesTrack::indexedLevels>(
        "indexedLevels");
}

const LevelAssetReference& LevelAssetReferencesWithTracks::Get(int index, std::string_view trackId) const
{
    // An empty trackId is searched like any other, so it leads to the main levels unless a track
    // is stored with an empty id.
    const auto track = std::ranges::find(tracks, trackId, &LevelAssetReferencesTrack::trackId);
    if (const LevelAssetReference* const replacement = track == tracks.end() ? nullptr : track->TryGetLevel(index))
        return *replacement;
    // std::ssize is signed, so the comparison with an int stays signed. Of 4 levels, 0 to 3 pass;
    // 4 throws unless the track has already supplied it.
    if (index < 0 || index >= std::ssize(levels))
        throw std::out_of_range(fmt::format("There is no level {} in a database of {}", index, levels.size()));
    return levels[static_cast<size_t>(index)];
}

void LevelAssetReferencesWithTracks::Describe(TypeDescription<LevelAssetReferencesWithTracks>& type)
{
    type.Stored<&LevelAssetReferencesWithTracks::levels>("levels").Stored<&LevelAssetReferencesWithTracks::tracks>(
        "tracks");
}

void LevelAssetReferencesDatabase::Describe(TypeDescription<LevelAssetReferencesDatabase>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelAssetReferencesDatabase::levels>("levels")
        .Stored<&LevelAssetReferencesDatabase::revision>("revision")
        .Stored<&LevelAssetReferencesDatabase::metaData>("metaData", Engine::Optional);
}

} // namespace KorvaneModules::LevelAssetFramework
