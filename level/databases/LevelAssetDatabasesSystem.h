#pragma once

#include "composition/ISystemComposer.h"
#include "level/databases/ILevelAssetDatabase.h"

namespace KorvaneModules::LevelAssetFramework {

/// Knows the database "main".
class LevelAssetDatabaseGetter final : public ILevelAssetDatabaseGetter {
public:
    Ref<ILevelAssetDatabase> Get(std::string_view databaseId) override;

private:
    Ref<ILevelAssetDatabase> mainDatabase;
};

class LevelAssetDatabasesSystem final : public SystemComposition::ISystemComposer {
public:
    LevelAssetDatabasesSystem();

    Ref<ILevelAssetDatabaseGetter> databaseGetter;

    static void Describe(TypeDescription<LevelAssetDatabasesSystem>& type);
};

} // namespace KorvaneModules::LevelAssetFramework
