/*
 * Forwards downloads and loads to the wrapped downloader, after replacing an empty id with the one
 * the stored list has for the same address. The lookup is done when the method is called, not when
 * the returned routine runs, so a later change of the list doesn't alter the id.
 */
#include "assets/bundles/internal/AssetBundleDownloaderDecorator.h"

namespace KorvaneModules::ManualAssetBundles::Downloading {

AssetBundleDownloaderDecorator::AssetBundleDownloaderDecorator(
    Ref<IAssetBundleDownloader> downloader, Ref<IPersistableStateHandler> stored)
    : downloader(std::move(downloader))
    , stored(std::move(stored))
{
}

Fibers::Routine AssetBundleDownloaderDecorator::DownloadAssetBundle(std::string url, std::string id,
    Ref<AssetBundles::DownloadResultBox> result, AssetBundles::ProgressCallback onProgress,
    AssetBundles::BundleLoadStrategy bundleLoadStrategy)
{
    // The url is copied, not moved: IdOf reads it in the same argument list, and the order in
    // which arguments are evaluated isn't fixed.
    return downloader->DownloadAssetBundle(
        url, IdOf(url, id), std::move(result), std::move(onProgress), bundleLoadStrategy);
}

AssetBundles::Downloading::DownloadResult AssetBundleDownloaderDecorator::LoadAssetBundle(
    const std::string& url, const std::string& id)
{
    return downloader->LoadAssetBundle(url, IdOf(url, id));
}

Ref<Engine::AssetBundle> AssetBundleDownloaderDecorator::LoadAssetBundleFromCache(
    const std::string& url, const std::string& id)
{
    return downloader->LoadAssetBundleFromCache(url, IdOf(url, id));
}

Fibers::Routine AssetBundleDownloaderDecorator::DownloadAssetBundleIntoCache(
    std::string url, std::string id, Ref<Fibers::EnumeratorResult<bool>> success)
{
    return downloader->DownloadAssetBundleIntoCache(url, IdOf(url, id), std::move(success));
}

std::string AssetBundleDownloaderDecorator::IdOf(const std::string& url, const std::string& givenId) const
{
    if (givenId.empty()) {
        // The list is keyed by name, so an address takes a walk through it; the first match wins.
        for (const auto& [name, listed] : stored->Get().AvailableAssetBundles) {
            if (listed->Url == url)
                return listed->ExternalId;
        }
    }
    // Still empty if no listed bundle has this address.
    return givenId;
}

} // namespace KorvaneModules::ManualAssetBundles::Downloading
