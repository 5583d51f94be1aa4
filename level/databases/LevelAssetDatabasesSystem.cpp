/*
 * Builds the level database services and connects them: one register of databases, one loader, and
 * one getter on top of both. The loader is given a listener, which holds the sync and the bundle
 * handler, and separate getters for downloaded and built-in copies.
 */
#include "level/databases/LevelAssetDatabasesSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/internal/LevelAssetDatabaseConsoleCommands.h"
#include "level/databases/internal/LevelAssetDatabaseFromBundles.h"
#include "level/databases/internal/LevelDatabaseBundleLoader.h"

namespace KorvaneModules::LevelAssetFramework {

using ManualAssetBundles::IManualAssetBundlesHandler;

LevelAssetDatabasesSystem::LevelAssetDatabasesSystem(const Ref<ILevelAssetDatabasesSync>& sync,
    const Ref<ILevelMetaDataExtractor>&, const Ref<ILevelDatabaseGetterForEditor>&,
    const Ref<IManualAssetBundlesHandler>& assetBundles)
{
    const auto infos = MakeRef<AvailableLevelAssetDatabaseInfo>();
    // One object serves both interfaces, so what is registered through the first member is found
    // through the second.
    databaseInfoRegistry = infos;
    availableLevelAssetDatabaseInfo = infos;
    databaseLoader =
        MakeRef<LevelDatabaseBundleLoader>(MakeRef<LevelAssetDatabaseBundleListener>(sync, assetBundles, infos), infos,
            MakeRef<LevelDatabaseDashboardBundleGetter>(assetBundles), MakeRef<LevelDatabaseEmbeddedBundleGetter>());
    // Comes after the listener and the loader are built on infos, so a handler that they attached
    // by then hears of "main" too.
    infos->Register(MakeRef<MainLevelDatabaseInfo>());
    databaseGetter = MakeRef<LevelAssetDatabaseGetter>(infos, databaseLoader);
#if QUARLOW_DEVELOPMENT
    ConsoleCommands::LevelAssetDatabaseConsoleCommands::InjectDependencies(databaseGetter, databaseLoader);
#endif
}

void LevelAssetDatabasesSystem::Describe(TypeDescription<LevelAssetDatabasesSystem>& type)
{
    // Types and names stand in the order of the constructor's parameters, including the two it
    // leaves unused.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<ILevelAssetDatabasesSync, ILevelMetaDataExtractor, ILevelDatabaseGetterForEditor,
            IManualAssetBundlesHandler>("sync", "metaDataExtractor", "levelDatabaseGetterForEditor", "assetBundles")
        .Gives<&LevelAssetDatabasesSystem::databaseInfoRegistry>("databaseInfoRegistry")
        .Gives<&LevelAssetDatabasesSystem::databaseGetter>("databaseGetter")
        .Gives<&LevelAssetDatabasesSystem::availableLevelAssetDatabaseInfo>("availableLevelAssetDatabaseInfo")
        .Gives<&LevelAssetDatabasesSystem::databaseLoader>("databaseLoader");
}

} // namespace KorvaneModules::LevelAssetFramework
