/*
 * Implements console commands that report a level database's revision and whether its bundle is
 * cached. `InjectDependencies` stores the two services, the commands query them, and `Answer`
 * writes the result to the log. `Describe` registers the commands under one group. The services
 * are shared by the whole process, so injecting again replaces them.
 */
#include "level/databases/internal/LevelAssetDatabaseConsoleCommands.h"

#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/console/ConsoleCommand.h"

#include <fmt/format.h>

namespace KorvaneModules::LevelAssetFramework::ConsoleCommands {

using RuntimeConsole::ConsoleCommand;

namespace {

constexpr const char* Group = "LevelAssetDatabase";

using LevelAssetDatabaseLogCategory = KorvaneLogging::NamedLogCategory<"LevelAssetDatabase">;

// Weak, so that the commands don't prolong the life of the services. Both commands dereference the
// locked result, so injection has to come first and something else has to hold the services.
Engine::WeakRef<ILevelAssetDatabaseGetter> theGetter;
Engine::WeakRef<ILevelAssetDatabaseBundleLoader> theLoader;

void Answer(const std::string& message)
{
    KorvaneLogging::Log::Debug(LevelAssetDatabaseLogCategory(), [&] { return message; });
}

} // namespace

void LevelAssetDatabaseConsoleCommands::InjectDependencies(
    const Ref<ILevelAssetDatabaseGetter>& databaseGetter, const Ref<ILevelAssetDatabaseBundleLoader>& bundleLoader)
{
    theGetter = databaseGetter;
    theLoader = bundleLoader;
}

void LevelAssetDatabaseConsoleCommands::ShowRevisionNumber(const std::string& databaseId)
{
    // A `LevelAssetDatabaseFromBundles` without a copy reports 0.
    const int revision = theGetter.Lock()->Get(databaseId)->GetRevision();
    Answer(fmt::format("Revision number for database {}: {}", databaseId, revision));
}

void LevelAssetDatabaseConsoleCommands::HasDatabaseInCache(const std::string& databaseId)
{
    // Asks the loader directly, so no database has to be created for the answer.
    const bool isCached = theLoader.Lock()->HasBundleInCache(databaseId);
    Answer(fmt::format("Is bundle '{}' in cache: {}", databaseId, isCached ? "True" : "False"));
}

void LevelAssetDatabaseConsoleCommands::Describe(TypeDescription<LevelAssetDatabaseConsoleCommands>& type)
{
    // `Marked` follows the `Function` that it applies to, so the two have to be moved or removed
    // as a pair.
    type.Static()
        .Function<&ShowRevisionNumber>("ShowRevisionNumber", "databaseId")
        .Marked(ConsoleCommand{
            Group, "ShowRevisionNumber", "Show the revision number for the correspondent level database id."})
        .Function<&ShowRevisionNumberForMainDatabase>("ShowRevisionNumberForMainDatabase")
        .Marked(ConsoleCommand{
            Group, "ShowRevisionNumberForMainDatabase", "Show the revision number for main level database."})
        .Function<&HasDatabaseInCache>("HasDatabaseInCache", "databaseId")
        .Marked(
            ConsoleCommand{Group, "HasDatabaseInCache", "Show whether or not the database is present in the cache."});
}

} // namespace KorvaneModules::LevelAssetFramework::ConsoleCommands
