/*
 * Makes the level's effect types known to a type module: the sound and particle components, the
 * size label, and a plain struct that one of them stores.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/effects/HoleAudioPlayer.h"
#include "level/effects/HoleBombCollectionEffectPlayer.h"
#include "level/effects/HoleBoosterCollectionEffectPlayer.h"
#include "level/effects/HoleProgressionText.h"
#include "level/effects/SoundReactions.h"

namespace KorvaneModules::Quarlow {

void RegisterEffectTypes(Engine::TypeModule& module)
{
    module.Add<::Client::HoleAudioReferences::SoundById, ::Client::HoleAudioReferences,
        ::Client::HoleBombCollectionEffectPlayerComponent, ::Client::HoleBoosterCollectionEffectPlayerComponent,
        ::Client::Quarlow::HoleProgressionText>();
    // This type lives under the root namespace ::Code, apart from the others in ::Client.
    module.Add<::Code::Client::Quarlow::SoundReactions>();
}

} // namespace KorvaneModules::Quarlow
