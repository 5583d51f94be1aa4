/*
 * Resolves an index and a track id to a level, in a database that refers to its levels directly.
 * TryGetValidTrack decides whether a track replaces the main level there; GetAsset and Get both
 * follow its answer, so the level and the track id reported with it agree. Get wraps the result in
 * an entry, with the metadata that the extractor draws from the level itself. The Describe methods
 * list the members that are stored.
 */
#include "level/databases/LevelAssetDatabaseWithSources.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/ILevelMetaDataExtractor.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

namespace {

class LevelEntryFromSource final : public ILevelAssetEntry {
public:
    LevelEntryFromSource(int index, std::string_view trackId, Ref<LevelMetaData> metaData)
        : index(index)
        , trackId(trackId)
        , metaData(std::move(metaData))
    {
    }

    int Index() const override { return index; }
    const std::string& TrackId() const override { return trackId; }
    const std::string& LoadAssetPath() const override { return noPath; }
    Ref<LevelMetaData> MetaData() const override { return metaData; }

private:
    const int index;
    const std::string trackId;
    const Ref<LevelMetaData> metaData;
    // LoadAssetPath returns a reference, so the empty string has to live as long as the entry.
    const std::string noPath;
};

} // namespace

void DirectLevelAssetReferenceWithIndex::Describe(TypeDescription<DirectLevelAssetReferenceWithIndex>& type)
{
    type.Stored<&DirectLevelAssetReferenceWithIndex::index>("index").Stored<&DirectLevelAssetReferenceWithIndex::asset>(
        "asset");
}

Ref<BaseLevelAsset> LevelAssetDatabaseTrack::GetAsset(int index) const
{
    const auto found = std::ranges::find(levelsAtIndices, index, &DirectLevelAssetReferenceWithIndex::index);
    // An item whose asset is null gives the same answer as no item, so HasEntryWithIndex is false
    // for it and the main level is used.
    return found == levelsAtIndices.end() ? nullptr : found->asset;
}

void LevelAssetDatabaseTrack::Describe(TypeDescription<LevelAssetDatabaseTrack>& type)
{
    type.Stored<&LevelAssetDatabaseTrack::id>("id").Stored<&LevelAssetDatabaseTrack::levelsAtIndices>(
        "levelsAtIndices");
}

Ref<ILevelAssetEntry> LevelAssetDatabaseWithSources::Get(
    int index, std::string_view trackId, const ILevelMetaDataExtractor& metaDataExtractor) const
{
    // The entry keeps the track id only when the track really supplies the level. If track "b"
    // replaces index 5 alone, asking it for index 3 gives an entry for 3 with an empty track id.
    return MakeRef<LevelEntryFromSource>(index, TryGetValidTrack(index, trackId) ? trackId : std::string_view(),
        metaDataExtractor.ExtractClientData(*GetAsset(index, trackId)));
}

Ref<BaseLevelAsset> LevelAssetDatabaseWithSources::GetAsset(int index, std::string_view trackId) const
{
    if (const LevelAssetDatabaseTrack* const track = TryGetValidTrack(index, trackId))
        return track->GetAsset(index);
    // Checked after the track, so a track may add levels beyond the main ones: with 10 main
    // levels, index 12 works if the track has it and throws otherwise.
    if (index < 0 || index >= NumAvailable())
        throw std::out_of_range(
            fmt::format("There is no level {} in the database \"{}\", which has {}", index, Id(), NumAvailable()));
    return mainLevels[static_cast<size_t>(index)];
}

const LevelAssetDatabaseTrack* LevelAssetDatabaseWithSources::TryGetValidTrack(
    int index, std::string_view trackId) const
{
    const auto track = std::ranges::find(tracks, trackId, &LevelAssetDatabaseTrack::id);
    // An empty id means no track, even if a stored track has an empty id.
    return !trackId.empty() && track != tracks.end() && track->HasEntryWithIndex(index) ? &*track : nullptr;
}

void LevelAssetDatabaseWithSources::ReorderMainLevels(std::vector<Ref<BaseLevelAsset>> levelsReordered)
{
    if (levelsReordered.size() == mainLevels.size())
        mainLevels = std::move(levelsReordered);
}

void LevelAssetDatabaseWithSources::BakeMetaData(const ILevelMetaDataExtractor& metaDataExtractor)
{
    bakedMetaData = DatabaseMetaDataUtilityForEditor::Bake(*this, metaDataExtractor);
}

Ref<LevelAssetDatabaseMetaData> DatabaseMetaDataUtilityForEditor::Bake(
    const LevelAssetDatabaseWithSources&, const ILevelMetaDataExtractor& metaDataExtractor)
{
    return metaDataExtractor.CreateDatabaseMetaDataInstance();
}

void LevelAssetDatabaseWithSources::Describe(TypeDescription<LevelAssetDatabaseWithSources>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelAssetDatabaseWithSources::id>("id")
        .Stored<&LevelAssetDatabaseWithSources::includeInBuild>("includeInBuild")
        .Stored<&LevelAssetDatabaseWithSources::mainLevels>("mainLevels")
        .Stored<&LevelAssetDatabaseWithSources::tracks>("tracks")
        .Stored<&LevelAssetDatabaseWithSources::bakedMetaData>("bakedMetaData", Engine::Optional);
}

void MainLevelAssetDatabaseWithSources::Describe(TypeDescription<MainLevelAssetDatabaseWithSources>& type)
{
    // The inherited id and includeInBuild don't count here: Id() and IncludeInBuild() answer
    // "main" and true whatever they hold.
    type.Is<LevelAssetDatabaseWithSources>();
}

} // namespace KorvaneModules::LevelAssetFramework
