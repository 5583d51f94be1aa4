/*
 * Declares console commands as static functions, which work without an object and therefore rely
 * on services handed over beforehand through `InjectDependencies`.
 */
#pragma once

#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"

namespace KorvaneModules::LevelAssetFramework::ConsoleCommands {

/// They answer in the log of the packages.
class LevelAssetDatabaseConsoleCommands {
public:
    static void InjectDependencies(
        const Ref<ILevelAssetDatabaseGetter>& databaseGetter, const Ref<ILevelAssetDatabaseBundleLoader>& bundleLoader);

    static void ShowRevisionNumber(const std::string& databaseId);
    // Takes no argument and forwards the main database's id, so its answer has the same form.
    static void ShowRevisionNumberForMainDatabase() { ShowRevisionNumber(MainLevelDatabaseInfo::ID); }
    static void HasDatabaseInCache(const std::string& databaseId);

    static void Describe(TypeDescription<LevelAssetDatabaseConsoleCommands>& type);
};

} // namespace KorvaneModules::LevelAssetFramework::ConsoleCommands
