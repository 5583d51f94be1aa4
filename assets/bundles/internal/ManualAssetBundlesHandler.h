/*
 * Declares the service that keeps registered bundles downloaded and gives them out from the cache.
 * It joins three parts: the list says what is on offer, the downloader fills and reads the cache,
 * and the remembered records tell which version was last served. The list's two events drive the
 * checks, and the maps hold what this run has registered, started or seen fail.
 */
#pragma once

#include "assets/bundles/IAssetBundleDownloader.h"
#include "assets/bundles/internal/AvailableAssetBundleHandler.h"

#include <map>
#include <memory>
#include <set>

namespace KorvaneModules::ManualAssetBundles {

/// Has to be held by a `Ref`, which its downloads share.
class ManualAssetBundlesHandler final : public IManualAssetBundlesHandler,
                                        public std::enable_shared_from_this<ManualAssetBundlesHandler> {
public:
    ManualAssetBundlesHandler(Ref<AvailableAssetBundleHandler> list,
        Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<IRememberedAssetBundles> remembered);

    Ref<IManualAssetBundle> GetAssetBundle(const std::string& name) override;
    Ref<AssetBundleInfo> GetCachedAssetBundleInfo(const std::string& name) const override;
    void RegisterForAutomaticDownload(const std::string& name, Callback callback) override;
    // Can be called repeatedly: addresses in progress and versions already recorded are skipped.
    void CheckForDownloads() override;
    Fibers::Routine GetAssetBundleAsync(
        std::string name, Ref<Fibers::EnumeratorResult<ManualAssetBundleResult>> result) override;

private:
    // Static, with the handler passed as a Ref, so that a suspended download owns a share of it.
    static Fibers::Routine DownloadIntoCache(
        Ref<ManualAssetBundlesHandler> self, std::string name, Ref<AssetBundleInfo> info);
    Ref<AssetBundleInfo> Listed(const std::string& name) const;
    void Serve(const std::string& name, const Ref<AssetBundleInfo>& info);
    void Notify(const std::string& name) const;

    const Ref<AvailableAssetBundleHandler> list;
    const Ref<AssetBundles::IAssetBundleDownloader> downloader;
    const Ref<IRememberedAssetBundles> remembered;
    std::map<std::string, Callback> registeredBundleHandlers;
    /// Also those that wait after a failure.
    std::set<std::string> downloadingUrls;
    std::map<std::string, float> pauses; // after the last failure of each address; seconds
    // The subscriptions come last, so they are made after the list is set and destroyed before the
    // maps that their handlers use.
    Subscription listUpdated;
    Subscription listConfirmed;
};

} // namespace KorvaneModules::ManualAssetBundles
