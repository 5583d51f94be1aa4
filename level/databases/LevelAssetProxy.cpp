/*
 * Loads a level on first demand and keeps it until UnloadAsset, so the revision, which is asked of
 * the database anew each time, may be newer than the level held.
 */
#include "level/databases/LevelAssetProxy.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/ILevelAssetDatabase.h"

namespace KorvaneModules::LevelAssetFramework {

void LevelMetaData::Describe(TypeDescription<LevelMetaData>&)
{
}

void LevelAssetDatabaseMetaData::Describe(TypeDescription<LevelAssetDatabaseMetaData>&)
{
}

LevelAssetProxy::LevelAssetProxy(
    Ref<ILevelAssetLoader> loader, Ref<ILevelAssetDatabase> database, Ref<ILevelAssetEntry> entry)
    : loader(std::move(loader))
    , database(std::move(database))
    , entry(std::move(entry))
{
}

int LevelAssetProxy::Revision() const
{
    return database->GetRevision();
}

Ref<ILevelAsset> LevelAssetProxy::LoadAnyAsset()
{
    if (asset)
        return asset;
    // An entry made from replaced content is exchanged first, because its name or index may not
    // fit the present copy.
    if (loader->RequiresEntryReload(*entry))
        entry = loader->ReloadEntry(entry);
    // A failed load leaves asset null, so the next call tries again.
    asset = loader->Load(*entry);
    // A database that finds its level unsound may have gone over to another copy.
    return !asset && loader->RequiresEntryReload(*entry) ? LoadAnyAsset() : asset;
}

} // namespace KorvaneModules::LevelAssetFramework
