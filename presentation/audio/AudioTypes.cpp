#include "presentation/audio/AudioTypes.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/TypeModule.h"
#include "presentation/audio/MusicAsset.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace KorvaneModules::Audio {

using namespace Quobelt::AudioCore;

void RegisterAudioTypes(Engine::TypeModule& module)
{
    module
        .Add<WeakObjectReference<Engine::AudioClip>, ClipEntry, SoundAsset, MusicAsset, PitchMode, SoundEffectAsset>();
}

} // namespace KorvaneModules::Audio
