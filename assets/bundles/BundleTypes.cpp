/*
 * Adds the types of the downloader and of the manual bundles to one type module: first the
 * analytics events, then the downloader's system, then the manual system with its saved state.
 */
#include "assets/bundles/BundleTypes.h"

#include "assets/bundles/AssetBundleSystemBuilder.h"
#include "assets/bundles/ManualAssetBundlesSystemBuilder.h"
#include "assets/bundles/internal/DownloadEvents.h"
#include "assets/bundles/internal/StoredBundleRecords.h"
#include "engine/types/TypeModule.h"

void RegisterBundleTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::AssetBundles;
    using namespace KorvaneModules::AssetBundles::Analytics::Events;
    // The event types are listed one by one, the base among them, so a new event needs an entry
    // here.
    module.Add<EventBase, AssetBundleDownloadStartedEvent, AssetBundleDownloadCompletedEvent,
        AssetBundleDownloadFailedEvent, AssetBundleLoadFromCacheFailedEvent>();
    module.Add<AssetBundleInfo, AssetBundleSystem, AssetBundleSystemBuilder>();

    using namespace KorvaneModules::ManualAssetBundles;
    module.Add<PersistableState, RememberedAssetBundlesState, ManualAssetBundlesSystem,
        ManualAssetBundlesSystemBuilder>();
}
