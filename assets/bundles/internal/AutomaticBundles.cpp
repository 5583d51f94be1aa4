/*
 * Turns asset identifiers into bundles: through download requests that run as routines, or at once
 * through a synchronous loader. Both rest on a url getter for the address and on a shared
 * downloader for the transfer. The loader and the existence querier first fetch the identifier's
 * database entry and ask whether that bundle is local; only if it isn't do they turn to the cache
 * or the downloader.
 */
#include "assets/bundles/internal/AutomaticBundles.h"

#include "engine/net/BundleCache.h"
#include "engine/resources/AssetBundle.h"

namespace KorvaneModules::AutomaticAssetBundles {

using AssetBundles::DownloadResultBox;
using AssetBundles::IAssetBundleDownloader;
using AssetBundles::ProgressCallback;

namespace {

/// Its address is settled when it is made. Its routine works on a copy.
struct DownloadRequest final : IDownloadRequest {
    Fibers::Routine Download(Ref<DownloadResultBox> result, ProgressCallback onProgress) override
    {
        return Run(*this, std::move(result), std::move(onProgress));
    }

    static Fibers::Routine Run(DownloadRequest request, Ref<DownloadResultBox> result, ProgressCallback onProgress)
    {
        // Comes before the wait for the cache, so the caller sees a beginning even while the cache
        // isn't ready.
        if (onProgress)
            onProgress(0.0f);
        // There is no time limit here: the routine yields frame after frame until the cache is
        // ready, and only then asks for the download.
        while (!Engine::BundleCache::IsReady())
            co_yield Fibers::NextFrame;
        // With Synchronous, AssetBundleDownloader tells the request not to open the bundle during
        // the transfer. Its routine fills the result and reports the rest of the progress.
        co_yield request.downloader->DownloadAssetBundle(
            request.url, request.id, result, onProgress, AssetBundles::BundleLoadStrategy::Synchronous);
    }

    Ref<IAssetBundleDownloader> downloader;
    std::string id;
    std::string url;
};

} // namespace

RunTime::DownloadRequestFactory::DownloadRequestFactory(
    Ref<IAssetBundleDownloader> downloader, Ref<IAssetIdentifierUrlGetter> urlGetter)
    : downloader(std::move(downloader))
    , urlGetter(std::move(urlGetter))
{
}

Ref<IDownloadRequest> RunTime::DownloadRequestFactory::CreateRequest(const IAssetIdentifier& identifier)
{
    const auto request = MakeRef<DownloadRequest>();
    request->downloader = downloader;
    request->id = identifier.GetFilenameId();
    request->url = urlGetter->GetUrl(identifier);
    return request;
}

ExistenceQuerier::ExistenceQuerier(Ref<RunTime::IAssetBundleUrlDatabase> database, Ref<ILocalBundles> localBundles)
    : database(std::move(database))
    , localBundles(std::move(localBundles))
{
}

bool ExistenceQuerier::IsAssetBundleCached(const IAssetIdentifier& identifier) const
{
    const RunTime::AssetBundleDatabaseEntry entry = database->GetEntry(identifier);
    // A local bundle counts as cached, and the cache isn't asked about it.
    return localBundles->IsBundleLocal(entry) || Engine::BundleCache::IsCached(entry.Filename);
}

Ref<Engine::AssetBundle> AssetBundleFileLoader::LoadFromFile(const std::string& path)
{
    return Engine::AssetBundle::LoadFromFile(path);
}

SynchronousAssetBundleLoader::SynchronousAssetBundleLoader(Ref<IUrlGetter> localUrlGetter,
    Ref<IUrlGetter> cloudUrlGetter, Ref<IAssetBundleDownloader> downloader,
    Ref<RunTime::IAssetBundleUrlDatabase> database, Ref<IAssetBundleFileLoader> fileLoader,
    Ref<ILocalBundles> localBundles)
    : localUrlGetter(std::move(localUrlGetter))
    , cloudUrlGetter(std::move(cloudUrlGetter))
    , downloader(std::move(downloader))
    , database(std::move(database))
    , fileLoader(std::move(fileLoader))
    , localBundles(std::move(localBundles))
{
}

Ref<Engine::AssetBundle> SynchronousAssetBundleLoader::Load(const IAssetIdentifier& identifier)
{
    const RunTime::AssetBundleDatabaseEntry entry = database->GetEntry(identifier);
    if (localBundles->IsBundleLocal(entry))
        return fileLoader->LoadFromFile(localUrlGetter->GetUrl(entry.Filename));
    // Only the bundle is handed on; the error text of the result is dropped, so a failure shows as
    // null. AssetBundleDownloader answers this call from the cache alone and never fetches what is
    // missing, which is why IsReadyToLoad should be asked first.
    return downloader->LoadAssetBundle(cloudUrlGetter->GetUrl(entry.Filename)).assetBundle;
}

// Follows the same two ways as Load, with the same cloud address, and must be kept in step with
// it. It opens nothing, so Load can still return null after a yes, for instance when the local
// file is damaged.
bool SynchronousAssetBundleLoader::IsReadyToLoad(const IAssetIdentifier& identifier) const
{
    const RunTime::AssetBundleDatabaseEntry entry = database->GetEntry(identifier);
    return localBundles->IsBundleLocal(entry)
        || downloader->IsAssetBundleCached(cloudUrlGetter->GetUrl(entry.Filename));
}

} // namespace KorvaneModules::AutomaticAssetBundles
