#pragma once

#include "engine/resources/DataAsset.h"
#include "level/databases/LevelAssetProxy.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::LevelAssetFramework {

struct LevelAssetReference {
    /// The level's name in the bundle.
    std::string assetId;
    std::string trackId;
    Ref<LevelMetaData> metaData;

    static void Describe(TypeDescription<LevelAssetReference>& type);
};

struct LevelAssetReferenceWithIndex : LevelAssetReference {
    /// Of the main level whose place it takes.
    int index = 0;

    static void Describe(TypeDescription<LevelAssetReferenceWithIndex>& type);
};

struct LevelAssetReferencesTrack {
    std::string trackId;
    std::vector<LevelAssetReferenceWithIndex> indexedLevels;

    /// The first for that index, or null.
    const LevelAssetReference* TryGetLevel(int index) const;

    static void Describe(TypeDescription<LevelAssetReferencesTrack>& type);
};

struct LevelAssetReferencesWithTracks {
    std::vector<LevelAssetReference> levels;
    std::vector<LevelAssetReferencesTrack> tracks;

    /// That of the first track of the id, else the main level. Throws where there is neither.
    const LevelAssetReference& Get(int index, std::string_view trackId) const;

    static void Describe(TypeDescription<LevelAssetReferencesWithTracks>& type);
};

/// The index in a database's bundle.
class LevelAssetReferencesDatabase final : public Engine::DataAsset {
public:
    LevelAssetReferencesWithTracks levels;
    int revision = 0;
    Ref<LevelAssetDatabaseMetaData> metaData;

    void SetRevision(int value) { revision = value; }
    void SetMetaData(Ref<LevelAssetDatabaseMetaData> value) { metaData = std::move(value); }

    static void Describe(TypeDescription<LevelAssetReferencesDatabase>& type);
};

} // namespace KorvaneModules::LevelAssetFramework
