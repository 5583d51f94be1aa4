#include "level/databases/LevelAssetDatabasesSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/EditorLevelDatabaseFromSources.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

LevelAssetDatabaseGetter::LevelAssetDatabaseGetter(Ref<ILevelMetaDataExtractor> metaDataExtractor)
    : metaDataExtractor(std::move(metaDataExtractor))
{
}

Ref<ILevelAssetDatabase> LevelAssetDatabaseGetter::Get(std::string_view databaseId)
{
    if (databaseId != "main")
        throw std::invalid_argument("No level database found with id: " + std::string(databaseId));
    if (!mainDatabase) {
        const auto sources = MakeRef<MainLevelAssetDatabaseWithSources>();
        for (const auto& level : Quarlow::LevelFiles::LoadAllWhenAsked())
            sources->mainLevels.emplace_back(level);
        mainDatabase = MakeRef<EditorLevelDatabaseFromSources>(sources, metaDataExtractor);
    }
    return mainDatabase;
}

LevelAssetDatabasesSystem::LevelAssetDatabasesSystem(Ref<ILevelMetaDataExtractor> metaDataExtractor)
    : databaseGetter(MakeRef<LevelAssetDatabaseGetter>(std::move(metaDataExtractor)))
{
}

void LevelAssetDatabasesSystem::Describe(TypeDescription<LevelAssetDatabasesSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<ILevelMetaDataExtractor>("metaDataExtractor")
        .Gives<&LevelAssetDatabasesSystem::databaseGetter>("databaseGetter");
}

} // namespace KorvaneModules::LevelAssetFramework
