/*
 * Registers the audio types with a type module, group by group: assets of the audio core, its
 * runtime types, the bundle database, definitions, triggers, toggles, and at the end the composers
 * of the game's audio.
 */
#include "presentation/PresentationTypes.h"

#include "engine/audio/AudioClip.h"
#include "engine/types/TypeModule.h"
#include "presentation/audio/AudioBundleDatabase.h"
#include "presentation/audio/AudioCoreComposer.h"
#include "presentation/audio/AudioToggleButtons.h"
#include "presentation/audio/ClientAudioSystem.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/GameAudioSystemComposer.h"
#include "presentation/audio/MusicPlayerSettings.h"
#include "presentation/audio/QuarlowAudioComposer.h"
#include "presentation/audio/SoundEffectTrack.h"
#include "presentation/audio/SoundTriggers.h"
#include "presentation/audio/internal/AudioSourceWrapper.h"

namespace KorvaneModules::Audio {

namespace Core = Quobelt::AudioCore;

void RegisterAudioTypes(Engine::TypeModule& module)
{
    // A template is registered per instance: this is the one that ClipEntry holds, and one for
    // another asset type would need its own entry.
    module.Add<Core::WeakObjectReference<Engine::AudioClip>, Core::ClipEntry, Core::SoundAsset, Core::MusicAsset,
        Core::PitchMode, Core::SoundEffectAsset, Core::MusicPlayerSettings>();
    module.Add<Core::AudioSourceWrapper, Core::AudioCoreComposer>();
    module.Add<Database::AudioBundleDatabase, Database::AudioBundleDatabaseAsset>();
    module.Add<FlowMusicDefinitions, ButtonSound, MenuSoundDefinitions>();
    module.Add<IButtonSoundTrigger, ButtonSoundTrigger, ToggleButtonSoundTrigger, SoundEffectTriggerBase,
        SoundEffectTrigger, CustomButtonSoundTrigger, SoundEffectPlayerForAnimation>();
    // The leading colons start the lookup at the global namespace, whatever Client there may be
    // inside KorvaneModules. AudioToggleButtonHandler has no Describe and is not listed.
    module.Add<::Client::MusicAudioToggleButton, ::Client::SoundEffectsAudioToggleButton>();
    module.Add<SoundEffectTrack, ::Client::Quarlow::GameAudio>();
    module.Add<ClientAudioSystem, GameAudioSystemComposer, ::Code::Client::Audio::HoleAudio::QuarlowAudioComposer>();
}

} // namespace KorvaneModules::Audio
