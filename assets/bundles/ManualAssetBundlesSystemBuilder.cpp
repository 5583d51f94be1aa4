/*
 * Assembles the system that serves bundles by published name. Build makes one state cache and
 * shares it between the list of available bundles and a decorated downloader, then hands both to
 * the handler along with the remembered records. On the way it registers the list with the cloud
 * synchronizer, so building has an effect outside the returned system.
 */
#include "assets/bundles/ManualAssetBundlesSystemBuilder.h"

#include "assets/bundles/internal/AssetBundleDownloaderDecorator.h"
#include "assets/bundles/internal/ManualAssetBundlesHandler.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ManualAssetBundles {

using AssetBundles::IAssetBundleDownloader;
using CloudSynchronization::ICloudSynchronizer;
using KorvaneCloud::Api::IRequestFactory;
using KorvaneCloud::TargetingParameters::ITargetingParametersHandler;

void ManualAssetBundlesSystem::Describe(TypeDescription<ManualAssetBundlesSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&ManualAssetBundlesSystem::manualAssetBundlesHandler>("manualAssetBundlesHandler")
        .Gives<&ManualAssetBundlesSystem::availableAssetBundleHandler>("availableAssetBundleHandler")
        .Gives<&ManualAssetBundlesSystem::rememberedAssetBundles>("rememberedAssetBundles");
}

ManualAssetBundlesSystemBuilder::ManualAssetBundlesSystemBuilder(Ref<ICloudSynchronizer> cloudSynchronizer,
    Ref<IRequestFactory> requestFactory, Ref<ITargetingParametersHandler> targetingParametersHandler,
    Ref<IAssetBundleDownloader> assetBundleDownloader)
    : cloudSynchronizer(std::move(cloudSynchronizer))
    , requestFactory(std::move(requestFactory))
    , targetingParametersHandler(std::move(targetingParametersHandler))
    , assetBundleDownloader(std::move(assetBundleDownloader))
{
}

Ref<Foundation::ISystem> ManualAssetBundlesSystemBuilder::Build()
{
    // The list and the downloader's decorator must get this same object; with a cache each they
    // would not share their state.
    const auto stored = MakeRef<PersistableStateCache>();
    const auto list = MakeRef<AvailableAssetBundleHandler>(stored, requestFactory, targetingParametersHandler);
    // Each call of Build registers a new list, so a second call leaves the synchronizer with two.
    cloudSynchronizer->RegisterCloudSynchronizable(list, 0);
    // Wraps the downloader that came in. Only the handler below gets the wrapped one; others who
    // hold the original go on using it directly.
    const auto downloader = MakeRef<Downloading::AssetBundleDownloaderDecorator>(assetBundleDownloader, stored);

    const auto system = MakeRef<ManualAssetBundlesSystem>();
    system->availableAssetBundleHandler = list;
    // Has to be set before the handler is made, since the handler is given this field's value and
    // would otherwise get an empty reference.
    system->rememberedAssetBundles = MakeRef<RememberedAssetBundles>();
    system->manualAssetBundlesHandler =
        MakeRef<ManualAssetBundlesHandler>(list, downloader, system->rememberedAssetBundles);
    return system;
}

void ManualAssetBundlesSystemBuilder::Describe(TypeDescription<ManualAssetBundlesSystemBuilder>& type)
{
    // Same order as the constructor's parameters, for the types and for the names.
    type.Is<Foundation::ISystemBuilder>()
        .Built<ICloudSynchronizer, IRequestFactory, ITargetingParametersHandler, IAssetBundleDownloader>(
            "cloudSynchronizer", "requestFactory", "targetingParametersHandler", "assetBundleDownloader");
}

} // namespace KorvaneModules::ManualAssetBundles
