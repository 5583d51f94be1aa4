/*
 * Holds a level's difficulty, type and look; LevelChecker rejects a level without this record and
 * demands at least one goal when Type is Bonus.
 */
#pragma once

#include "level/records/LevelData.h"
#include "level/records/LevelEnumerations.h"

namespace KorvaneModules::Quarlow {

class LevelMetaData final : public LevelAssetFramework::LevelFeatureData {
public:
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    LevelType Type = LevelType::Normal;
    ::Client::Quarlow::LevelThemeType Theme = ::Client::Quarlow::LevelThemeType::Grass;
    /// Of the decoration round the level.
    int ThemeSeed = 42;

    static void Describe(TypeDescription<LevelMetaData>& type);
};

} // namespace KorvaneModules::Quarlow
