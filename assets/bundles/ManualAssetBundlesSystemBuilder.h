/*
 * Declares the system of manually published bundles and its builder. The builder holds four
 * services from elsewhere and passes them on in Build; the system holds the three objects that
 * come out of it. Those three are connected, as the handler works with the very list and records
 * that stand beside it.
 */
#pragma once

#include "assets/bundles/IAssetBundleDownloader.h"
#include "assets/bundles/IAvailableAssetBundleHandler.h"
#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "composition/ISystemBuilder.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::KorvaneCloud::Api {
class IRequestFactory;
}

namespace KorvaneModules::ManualAssetBundles {

// Empty until Build has set all three fields.
struct ManualAssetBundlesSystem final : Foundation::ISystem {
    Ref<IManualAssetBundlesHandler> manualAssetBundlesHandler;
    // The same object that Build registers with the cloud synchronizer, so what a synchronization
    // brings shows up here.
    Ref<IAvailableAssetBundleHandler> availableAssetBundleHandler;
    Ref<IRememberedAssetBundles> rememberedAssetBundles;

    static void Describe(TypeDescription<ManualAssetBundlesSystem>& type);
};

class ManualAssetBundlesSystemBuilder final : public Foundation::ISystemBuilder {
public:
    ManualAssetBundlesSystemBuilder(Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer,
        Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler,
        Ref<AssetBundles::IAssetBundleDownloader> assetBundleDownloader);

    Ref<Foundation::ISystem> Build() override;
    // Known without building, and so without registering anything. Must match the type made in
    // Build.
    Engine::TypeId GetSystemType() const override { return typeid(ManualAssetBundlesSystem); }

    static void Describe(TypeDescription<ManualAssetBundlesSystemBuilder>& type);

private:
    // Used during Build only, to register the list; the others are handed to the objects that it
    // makes.
    const Ref<CloudSynchronization::ICloudSynchronizer> cloudSynchronizer;
    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<KorvaneCloud::TargetingParameters::ITargetingParametersHandler> targetingParametersHandler;
    const Ref<AssetBundles::IAssetBundleDownloader> assetBundleDownloader;
};

} // namespace KorvaneModules::ManualAssetBundles
