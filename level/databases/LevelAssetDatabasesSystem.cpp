#include "level/databases/LevelAssetDatabasesSystem.h"

#include "engine/core/TypeDescription.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

Ref<ILevelAssetDatabase> LevelAssetDatabaseGetter::Get(std::string_view databaseId)
{
    if (databaseId != "main")
        throw std::invalid_argument("No level database found with id: " + std::string(databaseId));
    if (!mainDatabase)
        mainDatabase = MakeRef<LevelAssetDatabaseWithSources>("main");
    return mainDatabase;
}

LevelAssetDatabasesSystem::LevelAssetDatabasesSystem()
    : databaseGetter(MakeRef<LevelAssetDatabaseGetter>())
{
}

void LevelAssetDatabasesSystem::Describe(TypeDescription<LevelAssetDatabasesSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>().Built<>().Gives<&LevelAssetDatabasesSystem::databaseGetter>(
        "databaseGetter");
}

} // namespace KorvaneModules::LevelAssetFramework
