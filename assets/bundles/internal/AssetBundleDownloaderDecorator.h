/*
 * Declares a downloader that wraps another one and holds the stored bundle list beside it. Calls
 * that carry an id go through IdOf before they are passed on, while the question about the cache
 * needs only the address and goes straight through.
 */
#pragma once

#include "assets/bundles/IAssetBundleDownloader.h"
#include "assets/bundles/internal/StoredBundleRecords.h"

namespace KorvaneModules::ManualAssetBundles::Downloading {

/// Names a bundle for analytics as the list does, where the caller gives no id.
class AssetBundleDownloaderDecorator final : public AssetBundles::IAssetBundleDownloader {
public:
    AssetBundleDownloaderDecorator(Ref<IAssetBundleDownloader> downloader, Ref<IPersistableStateHandler> stored);

    bool IsAssetBundleCached(const std::string& url) const override { return downloader->IsAssetBundleCached(url); }
    Fibers::Routine DownloadAssetBundle(std::string url, std::string id, Ref<AssetBundles::DownloadResultBox> result,
        AssetBundles::ProgressCallback onProgress, AssetBundles::BundleLoadStrategy bundleLoadStrategy) override;
    AssetBundles::Downloading::DownloadResult LoadAssetBundle(const std::string& url, const std::string& id) override;
    Ref<Engine::AssetBundle> LoadAssetBundleFromCache(const std::string& url, const std::string& id) override;
    Fibers::Routine DownloadAssetBundleIntoCache(
        std::string url, std::string id, Ref<Fibers::EnumeratorResult<bool>> success) override;

private:
    // Gives back a givenId that isn't empty without a look at the list, so a caller's own id takes
    // precedence.
    std::string IdOf(const std::string& url, const std::string& givenId) const;

    const Ref<IAssetBundleDownloader> downloader;
    // Read at each lookup and not copied at construction, so that a list which arrives later is
    // used as well.
    const Ref<IPersistableStateHandler> stored;
};

} // namespace KorvaneModules::ManualAssetBundles::Downloading
