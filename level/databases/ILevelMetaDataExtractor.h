#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::LevelAssetFramework {

class BaseLevelAsset;
class LevelAssetDatabaseMetaData;
class LevelMetaData;

/// The game's say in what a database tells of its levels without loading them.
class ILevelMetaDataExtractor {
public:
    virtual ~ILevelMetaDataExtractor() = default;
    virtual Ref<LevelMetaData> ExtractClientData(BaseLevelAsset& levelAsset) const = 0;
    virtual Ref<LevelAssetDatabaseMetaData> CreateDatabaseMetaDataInstance() const = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
