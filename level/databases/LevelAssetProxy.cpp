#include "level/databases/LevelAssetProxy.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::LevelAssetFramework {

void LevelMetaData::Describe(TypeDescription<LevelMetaData>&)
{
}

void LevelAssetDatabaseMetaData::Describe(TypeDescription<LevelAssetDatabaseMetaData>&)
{
}

LevelAssetProxy::LevelAssetProxy(Ref<ILevelAssetLoader> loader, int revision, Ref<ILevelAssetEntry> entry)
    : loader(std::move(loader))
    , revision(revision)
    , entry(std::move(entry))
{
}

Ref<ILevelAsset> LevelAssetProxy::LoadAnyAsset()
{
    if (asset)
        return asset;
    if (loader->RequiresEntryReload(*entry))
        entry = loader->ReloadEntry(*entry);
    return asset = loader->Load(*entry);
}

} // namespace KorvaneModules::LevelAssetFramework
