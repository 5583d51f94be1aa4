/*
 * Declares the composer that turns the loading services into audio settings and a clip loader, all
 * three members being set by its constructor.
 */
#pragma once

#include "assets/bundles/AutogenerationSystemBuilder.h"
#include "assets/bundles/AutomaticBundleServices.h"
#include "assets/loading/IBackgroundTaskRunner.h"
#include "assets/loading/ISystemContentLoader.h"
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
    ClientAudioSystem(const Ref<SystemContentLoader::IBackgroundTaskRunner>& backgroundTaskRunner,
        const Ref<KorvaneModules::Autogeneration::GeneratedAssets>& generatedAssets,
        const Ref<SystemContentLoader::ISystemContentLoader>& contentLoader,
        const Ref<AutomaticAssetBundles::IDownloadRequestFactory>& downloadRequestFactory,
        const Ref<AutomaticAssetBundles::IExistenceQuerier>& existenceQuerier);

    // Must stay above audioCoreSettings, which is made from it: members are initialized in the
    // order they are declared.
    Ref<AudioSystem::IClientAudioSettings> clientAudioSettings;
    // Made from the settings above, behind the interface that the audio core takes.
    Ref<Quobelt::AudioCore::IAudioSettings> audioCoreSettings;
    // Set when the constructor ends, which does not wait for the loader's initialization or
    // preload.
    Ref<Quobelt::AudioCore::IAudioAssetLoader> audioAssetLoader;

    static void Describe(TypeDescription<ClientAudioSystem>& type);
};

} // namespace KorvaneModules::Audio
