/*
 * Registers the types of the level databases with the engine's type module, in groups: levels and
 * their metadata, databases with sources, databases of references, then console commands and
 * systems.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/databases/BaseLevelAsset.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelAssetDatabasesSystem.h"
#include "level/databases/LevelAssetProxy.h"
#include "level/databases/LevelAssetReferencesDatabase.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevel.h"
#include "level/databases/internal/LevelAssetDatabaseConsoleCommands.h"

namespace KorvaneModules::Quarlow {

// The template calls name the types themselves, so a new type needs both its header above and a
// place in one of the lists.
void RegisterDatabaseTypes(Engine::TypeModule& module)
{
    module.Add<LevelAssetFramework::LevelMetaData, LevelAssetFramework::BaseLevelAsset, QuarlowLevel>();
    // `CustomClientMetaData` stores a list of `GoalMetaData`, so the entry type is registered
    // along with it.
    module.Add<::Client::LevelAssetDatabase::GoalMetaData, ::Client::LevelAssetDatabase::CustomClientMetaData>();
    // The second type names the first as its base in `Describe`, and the metadata extractor
    // creates instances of it.
    module.Add<LevelAssetFramework::LevelAssetDatabaseMetaData,
        ::Client::LevelAssetDatabase::CustomLevelAssetDatabaseMetaData>();
    // `LevelAssetDatabaseWithSources` is the kind of database that
    // `EditorLevelDatabaseFromSources` serves its levels from.
    module.Add<LevelAssetFramework::DirectLevelAssetReferenceWithIndex, LevelAssetFramework::LevelAssetDatabaseTrack,
        LevelAssetFramework::LevelAssetDatabaseWithSources, LevelAssetFramework::MainLevelAssetDatabaseWithSources>();
    module.Add<LevelAssetFramework::LevelAssetReference, LevelAssetFramework::LevelAssetReferenceWithIndex,
        LevelAssetFramework::LevelAssetReferencesTrack, LevelAssetFramework::LevelAssetReferencesWithTracks,
        LevelAssetFramework::LevelAssetReferencesDatabase>();
    module.Add<LevelAssetFramework::ConsoleCommands::LevelAssetDatabaseConsoleCommands,
        ::Client::LevelAssetDatabase::LevelAssetDatabasesSyncSystem>();
    module.Add<LevelAssetFramework::LevelAssetDatabasesSystem, ::Client::Quarlow::NextLevelProxySystem>();
}

} // namespace KorvaneModules::Quarlow
