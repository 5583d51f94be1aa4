#pragma once

#include "assets/bundles/IAssetBundleDownloader.h"
#include "assets/bundles/IDownloadStatsTracker.h"
#include "assets/bundles/internal/AnalyticsReporter.h"

namespace KorvaneModules::AssetBundles::Downloading {

/// Who hears of downloads.
struct Witnesses {
    Ref<Analytics::IAnalyticsReporter> reporter;
    Ref<IDownloadStatsTracker> tracker;
};

/// Has no state of its own: any number of downloads may run, and each may outlive it.
class AssetBundleDownloader final : public IAssetBundleDownloader {
public:
    explicit AssetBundleDownloader(Witnesses witnesses);

    bool IsAssetBundleCached(const std::string& url) const override;
    Fibers::Routine DownloadAssetBundle(std::string url, std::string id, Ref<DownloadResultBox> result,
        ProgressCallback onProgress, BundleLoadStrategy bundleLoadStrategy) override;
    DownloadResult LoadAssetBundle(const std::string& url, const std::string& id) override;
    Ref<Engine::AssetBundle> LoadAssetBundleFromCache(const std::string& url, const std::string& id) override;
    Fibers::Routine DownloadAssetBundleIntoCache(
        std::string url, std::string id, Ref<Fibers::EnumeratorResult<bool>> success) override;

private:
    const Witnesses witnesses;
};

} // namespace KorvaneModules::AssetBundles::Downloading
