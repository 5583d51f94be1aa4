#pragma once

#include "level/databases/ILevelMetaDataExtractor.h"
#include "level/databases/LevelAssetProxy.h"

#include <vector>

namespace Client::LevelAssetDatabase {

struct GoalMetaData {
    /// Of the element to collect.
    std::string id;
    int amount = 0;

    const std::string& Id() const { return id; }
    int Amount() const { return amount; }

    static void Describe(TypeDescription<GoalMetaData>& type);
};

/// What is known of a level before it is loaded.
class CustomClientMetaData final : public KorvaneModules::LevelAssetFramework::LevelMetaData {
public:
    std::string levelDifficulty;
    std::string levelType;
    std::string levelTheme;
    int levelTimeInSeconds = 0; // 0 without a limit
    std::vector<GoalMetaData> goals;
    std::vector<std::string> elementIdsInLevel; // each once, in the order in which they are placed

    static void Describe(TypeDescription<CustomClientMetaData>& type);
};

class CustomLevelAssetDatabaseMetaData final : public KorvaneModules::LevelAssetFramework::LevelAssetDatabaseMetaData {
public:
    static void Describe(TypeDescription<CustomLevelAssetDatabaseMetaData>& type);
};

class CustomMetaDataExtractor final : public KorvaneModules::LevelAssetFramework::ILevelMetaDataExtractor {
public:
    /// A `CustomClientMetaData`. What the level has no record for stays empty.
    Ref<KorvaneModules::LevelAssetFramework::LevelMetaData> ExtractClientData(
        KorvaneModules::LevelAssetFramework::BaseLevelAsset& levelAsset) const override;
    Ref<KorvaneModules::LevelAssetFramework::LevelAssetDatabaseMetaData>
    CreateDatabaseMetaDataInstance() const override;
};

} // namespace Client::LevelAssetDatabase
