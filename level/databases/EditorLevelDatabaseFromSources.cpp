/*
 * Hands out levels straight from a source database, through proxies that get this object as both
 * database and loader. The source finds an entry by index and track id, and `Load` uses the same
 * pair to fetch the asset.
 */
#include "level/databases/EditorLevelDatabaseFromSources.h"

#include "level/databases/ILevelMetaDataExtractor.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"

namespace KorvaneModules::LevelAssetFramework {

// The parameters are moved from first, so the later initialisers have to read the members through
// `this->`.
EditorLevelDatabaseFromSources::EditorLevelDatabaseFromSources(
    Ref<LevelAssetDatabaseWithSources> database, Ref<ILevelMetaDataExtractor> metaDataExtractor)
    : database(std::move(database))
    , metaDataExtractor(std::move(metaDataExtractor))
    , databaseMetaData(this->database->bakedMetaData ? this->database->bakedMetaData
                                                     : this->metaDataExtractor->CreateDatabaseMetaDataInstance())
    , id(this->database->Id())
{
}

int EditorLevelDatabaseFromSources::NumAvailable() const
{
    return database->NumAvailable();
}

Ref<ILevelAssetProxy> EditorLevelDatabaseFromSources::Get(int index, std::string_view trackId)
{
    return MakeRef<LevelAssetProxy>(
        shared_from_this(), shared_from_this(), database->Get(index, trackId, *metaDataExtractor));
}

Ref<ILevelAsset> EditorLevelDatabaseFromSources::Load(const ILevelAssetEntry& entry)
{
    return database->GetAsset(entry.Index(), entry.TrackId());
}

} // namespace KorvaneModules::LevelAssetFramework
