/*
 * Declares the composer that takes four services and gives out four others, through which level
 * databases are registered, looked up and loaded. The constructor fills all four members, and
 * Describe lists them as what the composer gives.
 */
#pragma once

#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "composition/ISystemComposer.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/LevelAssetDatabasesSync.h"
#include "level/databases/LevelDatabaseGetterForEditor.h"

namespace KorvaneModules::LevelAssetFramework {

/// Knows the database "main", and has its downloads fetched.
class LevelAssetDatabasesSystem final : public SystemComposition::ISystemComposer {
public:
    /// Only editing tools need the two in the middle.
    LevelAssetDatabasesSystem(const Ref<ILevelAssetDatabasesSync>& sync,
        const Ref<ILevelMetaDataExtractor>& metaDataExtractor,
        const Ref<ILevelDatabaseGetterForEditor>& levelDatabaseGetterForEditor,
        const Ref<ManualAssetBundles::IManualAssetBundlesHandler>& assetBundles);

    // Further databases are registered here; "main" is already in when the constructor ends.
    Ref<ILevelAssetDatabaseInfoRegistry> databaseInfoRegistry;
    Ref<ILevelAssetDatabaseGetter> databaseGetter;
    Ref<IAvailableLevelAssetDatabaseInfo> availableLevelAssetDatabaseInfo;
    // The very loader that databaseGetter was given, not a second one.
    Ref<ILevelAssetDatabaseBundleLoader> databaseLoader;

    static void Describe(TypeDescription<LevelAssetDatabasesSystem>& type);
};

} // namespace KorvaneModules::LevelAssetFramework
