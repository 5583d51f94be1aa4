/*
 * Adds the booster types to the module passed in, grouped by configuration and composition, item
 * assets, and the magnet.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/boosters/AffectedByMagnet.h"
#include "level/boosters/BoosterItem.h"
#include "level/boosters/BoosterObjects.h"
#include "level/boosters/BoosterObjectsAssets.h"
#include "level/boosters/BoosterProvider.h"
#include "level/boosters/BoosterSystem.h"
#include "level/boosters/BoosterUnlockRule.h"
#include "level/boosters/MagnetBoosterRunner.h"

namespace Client::Quarlow {

void RegisterBoosterTypes(Engine::TypeModule& module)
{
    module.Add<BoosterRules, BoostersConfig, BoosterUnlockRule, BoosterProviderSystem,
        KorvaneModules::Quarlow::BoosterSystem>();
    // The asset stores a list of PreGameBoosterAsset, and each of those refers to a BoosterItem,
    // so these types are registered together.
    module.Add<BoosterItem, PreGameBoosterAsset, BoosterObjectsAssets, BoosterObjectsSystem>();
    module.Add<AffectedByMagnet, MagnetBoosterRunner>();
}

} // namespace Client::Quarlow
