#pragma once

#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/ILevelMetaDataExtractor.h"

namespace KorvaneModules::LevelAssetFramework {

/// How editing tools would serve levels from their sources.
class ILevelDatabaseGetterForEditor {
public:
    virtual ~ILevelDatabaseGetterForEditor() = default;
    virtual Ref<ILevelAssetDatabaseGetter> GetForEditor(Ref<ILevelMetaDataExtractor> levelMetaDataExtractor) = 0;
};

} // namespace KorvaneModules::LevelAssetFramework

namespace Client::LevelAssetDatabase {

/// The game is no editor.
class LevelDatabaseGetterForEditor final : public KorvaneModules::LevelAssetFramework::ILevelDatabaseGetterForEditor {
public:
    Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter> GetForEditor(
        Ref<KorvaneModules::LevelAssetFramework::ILevelMetaDataExtractor>) override
    {
        return nullptr;
    }
};

} // namespace Client::LevelAssetDatabase
