#pragma once

#include "level/records/LevelData.h"

#include <string>

namespace KorvaneModules::LevelAssetFramework {

/// One level as it is stored.
class ILevelAsset {
public:
    virtual ~ILevelAsset() = default;

    virtual const std::string& ContentHash() const = 0;
    /// Its file name.
    virtual const std::string& Name() const = 0;
    /// Decoded at the first call and shared from then on: readers leave it as it is.
    virtual Ref<const LevelData> GetLevelData() = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
