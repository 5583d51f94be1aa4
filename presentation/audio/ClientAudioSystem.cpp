#include "presentation/audio/ClientAudioSystem.h"

#include "engine/types/TypeDescription.h"
#include "presentation/audio/internal/AudioAssetLoaderForAssetBundles.h"
#include "presentation/audio/internal/ClientAudioSettings.h"

namespace KorvaneModules::Audio {

ClientAudioSystem::ClientAudioSystem()
    : clientAudioSettings(MakeRef<AudioSystem::ClientAudioSettings>(MakeRef<AudioSystem::PersistedAudioSettings>()))
    , audioCoreSettings(MakeRef<AudioCoreSettings>(clientAudioSettings))
    , audioAssetLoader(MakeRef<AudioAssetLoaderForAssetBundles>())
{
    clientAudioSettings->Load();
}

void ClientAudioSystem::Describe(TypeDescription<ClientAudioSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&ClientAudioSystem::clientAudioSettings>("clientAudioSettings")
        .Gives<&ClientAudioSystem::audioCoreSettings>("audioCoreSettings")
        .Gives<&ClientAudioSystem::audioAssetLoader>("audioAssetLoader");
}

} // namespace KorvaneModules::Audio
