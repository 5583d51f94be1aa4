/*
 * Sets up the client's audio settings and the loader of clips from asset bundles. The constructor
 * loads the saved switches and hands over two routines of the loader: its initialization to the
 * content loader, the preload of the bundles to the background task runner.
 */
#include "presentation/audio/ClientAudioSystem.h"

#include "assets/loading/IBackgroundTaskRunner.h"
#include "assets/loading/ISystemContentLoader.h"
#include "engine/types/TypeDescription.h"
#include "presentation/audio/internal/AudioAssetLoaderForAssetBundles.h"
#include "presentation/audio/internal/ClientAudioSettings.h"

namespace KorvaneModules::Audio {

using AutomaticAssetBundles::IDownloadRequestFactory;
using AutomaticAssetBundles::IExistenceQuerier;
using KorvaneModules::Autogeneration::GeneratedAssets;
using SystemContentLoader::IBackgroundTaskRunner;
using SystemContentLoader::ISystemContentLoader;

// The services are used here and not kept as members. generatedAssets->Loader is read at once, so
// it must be set by then.
ClientAudioSystem::ClientAudioSystem(const Ref<IBackgroundTaskRunner>& backgroundTaskRunner,
    const Ref<GeneratedAssets>& generatedAssets, const Ref<ISystemContentLoader>& contentLoader,
    const Ref<IDownloadRequestFactory>& downloadRequestFactory, const Ref<IExistenceQuerier>& existenceQuerier)
    : clientAudioSettings(MakeRef<AudioSystem::ClientAudioSettings>(MakeRef<AudioSystem::PersistedAudioSettings>()))
    , audioCoreSettings(MakeRef<AudioCoreSettings>(clientAudioSettings))
{
    // Done within the constructor, so that whoever gets the settings from this system finds them
    // loaded.
    clientAudioSettings->Load();
    using Loader = AudioAssetLoaderForAssetBundles;
    // Held under its concrete type, with which its static routines are called; the member shows
    // only the interface.
    const auto loader = MakeRef<Loader>(downloadRequestFactory, existenceQuerier);
    audioAssetLoader = loader;
    contentLoader->RegisterInitializer(
        "PlaskettAudioSystem BundleLoader", Loader::Initialize(loader, generatedAssets->Loader));
    // The task is the preload alone; no music is started here, whatever its name says.
    backgroundTaskRunner->AddTask("ClientAudioSystem PreloadAndPlayBootMudic", Loader::PreloadAllAudioBundles(loader));
}

void ClientAudioSystem::Describe(TypeDescription<ClientAudioSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IBackgroundTaskRunner, GeneratedAssets, ISystemContentLoader, IDownloadRequestFactory,
            IExistenceQuerier>(
            "backgroundTaskRunner", "generatedAssets", "contentLoader", "downloadRequestFactory", "existenceQuerier")
        .Gives<&ClientAudioSystem::clientAudioSettings>("clientAudioSettings")
        .Gives<&ClientAudioSystem::audioCoreSettings>("audioCoreSettings")
        .Gives<&ClientAudioSystem::audioAssetLoader>("audioAssetLoader");
}

} // namespace KorvaneModules::Audio
