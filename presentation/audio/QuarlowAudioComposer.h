/*
 * Declares the composer that installs the playing audio behind GameAudio. It has no data members:
 * its work is done when the constructor returns.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace Quobelt::AudioCore {
class IManagedMusicPlayer;
class IManagedSoundEffectPlayer;
} // namespace Quobelt::AudioCore

namespace KorvaneModules::AudioSystem {
class IClientAudioSettings;
}

namespace Code::Client::Audio::HoleAudio {

/// Gives `GameAudio` its voice. Comes after `GameAudioSystemComposer`.
class QuarlowAudioComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    // The client made here shares ownership of both players, while settings is only read during
    // the call.
    QuarlowAudioComposer(const Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer>& soundEffectPlayer,
        const Ref<Quobelt::AudioCore::IManagedMusicPlayer>& musicPlayer,
        const Ref<KorvaneModules::AudioSystem::IClientAudioSettings>& settings);

    static void Describe(TypeDescription<QuarlowAudioComposer>& type);
};

} // namespace Code::Client::Audio::HoleAudio
