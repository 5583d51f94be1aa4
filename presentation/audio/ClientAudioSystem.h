#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace Quobelt::AudioCore {
class IAudioAssetLoader;
class IAudioSettings;
} // namespace Quobelt::AudioCore

namespace KorvaneModules::AudioSystem {
class IClientAudioSettings;
}

namespace KorvaneModules::Audio {

/// The player's audio switches, and where clips come from.
class ClientAudioSystem final : public SystemComposition::ISystemComposer {
public:
    ClientAudioSystem();

    Ref<AudioSystem::IClientAudioSettings> clientAudioSettings;
    Ref<Quobelt::AudioCore::IAudioSettings> audioCoreSettings;
    Ref<Quobelt::AudioCore::IAudioAssetLoader> audioAssetLoader;

    static void Describe(TypeDescription<ClientAudioSystem>& type);
};

} // namespace KorvaneModules::Audio
