#pragma once

#include "level/databases/BaseLevelAsset.h"

namespace KorvaneModules::Quarlow {

/// The game's level asset.
class QuarlowLevel : public LevelAssetFramework::BaseLevelAsset {
public:
    static void Describe(TypeDescription<QuarlowLevel>& type);
};

} // namespace KorvaneModules::Quarlow
