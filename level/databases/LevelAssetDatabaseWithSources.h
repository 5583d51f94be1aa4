#pragma once

#include "level/databases/BaseLevelAsset.h"
#include "level/databases/LevelAssetProxy.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::LevelAssetFramework {

class ILevelMetaDataExtractor;

struct DirectLevelAssetReferenceWithIndex {
    int index = 0;
    Ref<BaseLevelAsset> asset;

    static void Describe(TypeDescription<DirectLevelAssetReferenceWithIndex>& type);
};

/// Levels that take the places of some main levels for those who ask for this track.
class ILevelAssetDatabaseTrack {
public:
    virtual ~ILevelAssetDatabaseTrack() = default;

    virtual const std::string& Id() const = 0;
    /// None when the track leaves that index alone.
    virtual Ref<BaseLevelAsset> GetAsset(int index) const = 0;
    virtual bool HasEntryWithIndex(int index) const = 0;
};

class LevelAssetDatabaseTrack final : public ILevelAssetDatabaseTrack {
public:
    std::string id;
    /// Of two for one index the first counts.
    std::vector<DirectLevelAssetReferenceWithIndex> levelsAtIndices;

    LevelAssetDatabaseTrack() = default;
    LevelAssetDatabaseTrack(std::string id, std::vector<DirectLevelAssetReferenceWithIndex> levelsAtIndices)
        : id(std::move(id))
        , levelsAtIndices(std::move(levelsAtIndices))
    {
    }

    void SetId(std::string value) { id = std::move(value); }
    void ResetLevelList(std::vector<DirectLevelAssetReferenceWithIndex> newList)
    {
        levelsAtIndices = std::move(newList);
    }

    const std::string& Id() const override { return id; }
    Ref<BaseLevelAsset> GetAsset(int index) const override;
    bool HasEntryWithIndex(int index) const override { return static_cast<bool>(GetAsset(index)); }

    static void Describe(TypeDescription<LevelAssetDatabaseTrack>& type);
};

/// A level database as it is put together: it names its levels themselves.
class LevelAssetDatabaseWithSources : public Engine::DataAsset {
public:
    std::string id;
    bool includeInBuild = false;
    std::vector<Ref<BaseLevelAsset>> mainLevels;
    std::vector<LevelAssetDatabaseTrack> tracks;
    Ref<LevelAssetDatabaseMetaData> bakedMetaData;

    virtual std::string_view Id() const { return id; }
    virtual bool IncludeInBuild() const { return includeInBuild; }
    int NumAvailable() const { return static_cast<int>(mainLevels.size()); }

    /// The track's level at that index, else the main level. Both throw where there is neither.
    Ref<ILevelAssetEntry> Get(
        int index, std::string_view trackId, const ILevelMetaDataExtractor& metaDataExtractor) const;
    Ref<BaseLevelAsset> GetAsset(int index, std::string_view trackId) const;
    /// The first track of that id, if it has a level at that index; else null.
    const LevelAssetDatabaseTrack* TryGetValidTrack(int index, std::string_view trackId) const;

    // For editing tools.
    void SetId(std::string value) { id = std::move(value); }
    void SetIncludeInBuild(bool value) { includeInBuild = value; }
    std::vector<Ref<BaseLevelAsset>>& MainLevels() { return mainLevels; }
    std::vector<LevelAssetDatabaseTrack>& Tracks() { return tracks; }
    /// Ignored unless there are as many as before.
    void ReorderMainLevels(std::vector<Ref<BaseLevelAsset>> levelsReordered);
    void BakeMetaData(const ILevelMetaDataExtractor& metaDataExtractor);

    static void Describe(TypeDescription<LevelAssetDatabaseWithSources>& type);
};

/// The levels of the game itself.
class MainLevelAssetDatabaseWithSources final : public LevelAssetDatabaseWithSources {
public:
    std::string_view Id() const override { return "main"; }
    bool IncludeInBuild() const override { return true; }

    static void Describe(TypeDescription<MainLevelAssetDatabaseWithSources>& type);
};

/// How editing tools find all databases that there are.
class ILevelAssetDatabaseWithSourcesIterator {
public:
    virtual ~ILevelAssetDatabaseWithSourcesIterator() = default;
    virtual std::vector<Ref<LevelAssetDatabaseWithSources>> IterateAllDatabases() = 0;
};

class DatabaseMetaDataUtilityForEditor {
public:
    /// What the game wants to know of a database; it looks at none of its levels.
    static Ref<LevelAssetDatabaseMetaData> Bake(
        const LevelAssetDatabaseWithSources& database, const ILevelMetaDataExtractor& metaDataExtractor);
};

} // namespace KorvaneModules::LevelAssetFramework
