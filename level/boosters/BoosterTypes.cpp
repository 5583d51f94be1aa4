#include "level/boosters/BoosterTypes.h"

#include "content/props/SimpleRandomYRotator.h"
#include "content/props/SimpleTextCurveWarp.h"
#include "engine/core/TypeModule.h"
#include "level/boosters/AffectedByMagnet.h"
#include "level/boosters/BoosterObjects.h"
#include "level/boosters/BoosterObjectsAssets.h"
#include "level/boosters/BoosterProvider.h"
#include "level/boosters/BoosterSystem.h"
#include "level/boosters/BoosterUnlockRule.h"
#include "level/boosters/MagnetBoosterRunner.h"
#include "level/hole/HoleAudioPlayer.h"
#include "level/hole/HoleBombCollectionEffectPlayer.h"
#include "level/hole/HoleBoosterCollectionEffectPlayer.h"
#include "level/hole/HoleProgressionText.h"

namespace Client::Quarlow {

void RegisterBoosterTypes(Engine::TypeModule& module)
{
    module.Add<BoosterRules, BoostersConfig, BoosterUnlockRule, BoosterProviderSystem,
        KorvaneModules::Quarlow::BoosterSystem>();
    module.Add<PreGameBoosterAsset, BoosterObjectsAssets, BoosterObjectsSystem>();
    module.Add<AffectedByMagnet, MagnetBoosterRunner>();
    module.Add<HoleAudioReferences::SoundById, HoleAudioReferences, HoleBombCollectionEffectPlayerComponent,
        HoleBoosterCollectionEffectPlayerComponent, HoleProgressionText>();
    module.Add<CLient::Quarlow::SimpleTextCurveWarp, CLient::Quarlow::VisualObjects::SimpleRandomYRotator>();
}

} // namespace Client::Quarlow
