/*
 * Describes the level asset to the type system, naming `BaseLevelAsset` as its base.
 */
#include "level/databases/QuarlowLevel.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Quarlow {

void QuarlowLevel::Describe(TypeDescription<QuarlowLevel>& type)
{
    type.Is<LevelAssetFramework::BaseLevelAsset>();
}

} // namespace KorvaneModules::Quarlow
