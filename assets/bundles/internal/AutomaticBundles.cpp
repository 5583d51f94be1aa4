#include "assets/bundles/internal/AutomaticBundles.h"

#include "engine/net/BundleRequest.h"
#include "engine/net/Network.h"
#include "engine/resources/AssetBundle.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"

#include <algorithm>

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
        if (onProgress)
            onProgress(0.0f);
        while (!Engine::BundleCache::IsReady())
            co_yield Fibers::NextFrame;
        co_yield request.downloader->DownloadAssetBundle(
            request.url, request.id, result, onProgress, AssetBundles::BundleLoadStrategy::Synchronous);
    }

    Ref<IAssetBundleDownloader> downloader;
    std::string id;
    std::string url;
};

} // namespace

void LocalBundlesDatabase::Describe(TypeDescription<LocalBundlesDatabase>& type)
{
    type.Json<&LocalBundlesDatabase::Filenames>("filenames");
}

AutomaticBundles::AutomaticBundles(Ref<IAssetBundleDownloader> downloader,
    Ref<RunTime::IAssetBundleUrlDatabase> database, AutomaticAssetBundlesParameters parameters)
    : downloader(std::move(downloader))
    , database(std::move(database))
    , parameters(std::move(parameters))
{
}

Ref<IDownloadRequest> AutomaticBundles::CreateRequest(const AssetIdentifier& identifier)
{
    const auto request = MakeRef<DownloadRequest>();
    request->downloader = downloader;
    request->id = identifier.GetFilenameId();
    request->url = GetUrl(identifier);
    return request;
}

bool AutomaticBundles::DoesAssetBundleExist(const AssetIdentifier& identifier) const
{
    return database->IdExists(identifier);
}

bool AutomaticBundles::IsAssetBundleCached(const AssetIdentifier& identifier) const
{
    return IsBundleLocal(identifier) || Engine::BundleCache::IsCached(FileOf(identifier));
}

Ref<Engine::AssetBundle> AutomaticBundles::Load(const AssetIdentifier& identifier)
{
    if (!IsBundleLocal(identifier))
        return downloader->LoadAssetBundle(GetUrl(identifier)).assetBundle;
    return Engine::AssetBundle::LoadFromFile(Engine::Paths::Combine(Engine::Folders::Streaming(), FileOf(identifier)));
}

bool AutomaticBundles::IsReadyToLoad(const AssetIdentifier& identifier) const
{
    return IsBundleLocal(identifier) || downloader->IsAssetBundleCached(GetUrl(identifier));
}

std::string AutomaticBundles::GetUrl(const AssetIdentifier& identifier) const
{
    if (IsBundleLocal(identifier))
        return Engine::BundleRequest::AddressOfShipped(FileOf(identifier));
    return Engine::Network::Locate(parameters.Host, "/files") + "/" + parameters.GameName + "/" + FileOf(identifier);
}

bool AutomaticBundles::IsBundleLocal(const AssetIdentifier& identifier) const
{
    if (!localBundles) {
        const std::string text = Engine::Resources::LoadText("LocalBundlesDatabase").value_or("");
        const auto listed = JsonSerializer::Decode<LocalBundlesDatabase>(text);
        localBundles = listed ? listed : MakeRef<LocalBundlesDatabase>();
    }
    return std::ranges::count(localBundles->Filenames, FileOf(identifier)) > 0;
}

} // namespace KorvaneModules::AutomaticAssetBundles
