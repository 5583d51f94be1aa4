#pragma once

#include "composition/ISystemComposer.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/ILevelMetaDataExtractor.h"

namespace KorvaneModules::LevelAssetFramework {

/// Knows the database "main": the baked levels beside the game, in order of name.
class LevelAssetDatabaseGetter final : public ILevelAssetDatabaseGetter {
public:
    explicit LevelAssetDatabaseGetter(Ref<ILevelMetaDataExtractor> metaDataExtractor);

    Ref<ILevelAssetDatabase> Get(std::string_view databaseId) override;

private:
    const Ref<ILevelMetaDataExtractor> metaDataExtractor;
    Ref<ILevelAssetDatabase> mainDatabase;
};

class LevelAssetDatabasesSystem final : public SystemComposition::ISystemComposer {
public:
    explicit LevelAssetDatabasesSystem(Ref<ILevelMetaDataExtractor> metaDataExtractor);

    Ref<ILevelAssetDatabaseGetter> databaseGetter;

    static void Describe(TypeDescription<LevelAssetDatabasesSystem>& type);
};

} // namespace KorvaneModules::LevelAssetFramework
