/*
 * Assembles the bundle downloader with the two objects that watch it, an analytics reporter and a
 * statistics tracker. `Build` returns them as one system, whose description offers the downloader
 * and the tracker to others; the reporter stays internal.
 */
#include "assets/bundles/AssetBundleSystemBuilder.h"

#include "assets/bundles/internal/AnalyticsReporterLocalFileInterceptor.h"
#include "assets/bundles/internal/AssetBundleDownloader.h"
#include "assets/bundles/internal/DownloadStatsTracker.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetBundles {

using ::KorvaneModules::Analytics::Interfaces::IAnalytics;

void AssetBundleSystem::Describe(TypeDescription<AssetBundleSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&AssetBundleSystem::assetBundleDownloader>("assetBundleDownloader")
        .Gives<&AssetBundleSystem::downloadStatsTracker>("downloadStatsTracker");
}

AssetBundleSystemBuilder::AssetBundleSystemBuilder(Ref<IAnalytics> analytics)
    : analytics(std::move(analytics))
{
}

Ref<Foundation::ISystem> AssetBundleSystemBuilder::Build()
{
    // The downloader gets the interceptor, not the reporter inside it, so its reports pass through
    // the interceptor first.
    const auto reporter = MakeRef<Analytics::AnalyticsReporterLocalFileInterceptor>(
        MakeRef<Analytics::AnalyticsReporter>(analytics, MakeRef<Analytics::EventFactory>()));
    const auto system = MakeRef<AssetBundleSystem>();
    // Has to come before the downloader, which would otherwise be given an empty reference. Both
    // hold the same tracker, so whoever gets it from the system sees the downloads of this
    // downloader.
    system->downloadStatsTracker = MakeRef<DownloadStatsTracker>();
    system->assetBundleDownloader =
        MakeRef<Downloading::AssetBundleDownloader>(Downloading::Witnesses{reporter, system->downloadStatsTracker});
    return system;
}

void AssetBundleSystemBuilder::Describe(TypeDescription<AssetBundleSystemBuilder>& type)
{
    // Keep this in step with the constructor, whose one argument it names.
    type.Is<Foundation::ISystemBuilder>().Built<IAnalytics>("analytics");
}

} // namespace KorvaneModules::AssetBundles
