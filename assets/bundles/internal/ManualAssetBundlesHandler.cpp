/*
 * Fetches registered bundles into the cache and hands cached bundles out by name. Each update or
 * confirmation of the list leads to CheckForDownloads, which drops the records of names no longer
 * listed and starts a fiber for each listed name that is registered. Once a new version is in the
 * cache, Serve records it and calls the name's callback. The getters prefer the listed version,
 * and fall back on the recorded one while the new one isn't cached.
 */
#include "assets/bundles/internal/ManualAssetBundlesHandler.h"

#include "engine/core/Log.h"
#include "engine/net/WebAddress.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"

#include <algorithm>

namespace KorvaneModules::ManualAssetBundles {

namespace {

constexpr float FirstPause = 60.0f; // seconds

/// A list must not make the game read the files of its own machine.
bool IsOnTheWeb(const std::string& url)
{
    // Text that can't be parsed counts as not on the web.
    const std::optional<Engine::WebAddress> address = Engine::WebAddress::Parse(url);
    return address && (address->scheme == "http" || address->scheme == "https");
}

} // namespace

// A bundle that has left the cache gets another try whenever the service is heard, and so does a download that failed,
// once it has waited.
ManualAssetBundlesHandler::ManualAssetBundlesHandler(Ref<AvailableAssetBundleHandler> list,
    Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<IRememberedAssetBundles> remembered)
    : list(std::move(list))
    , downloader(std::move(downloader))
    , remembered(std::move(remembered))
    , listUpdated(this->list->AvailableAssetBundlesUpdated().Subscribe([this](const auto&) { CheckForDownloads(); }))
    , listConfirmed(this->list->AvailableAssetBundlesConfirmed().Subscribe([this] { CheckForDownloads(); }))
{
    // The parameter of the same name has been moved from, hence "this->". With an empty list no
    // name is listed, so no record could be used.
    if (this->list->AvailableAssetBundles().IsEmpty())
        this->remembered->ClearAll();
}

Ref<IManualAssetBundle> ManualAssetBundlesHandler::GetAssetBundle(const std::string& name)
{
    const Ref<AssetBundleInfo> info = GetCachedAssetBundleInfo(name);
    if (!info)
        return nullptr;
    return MakeRef<ManualAssetBundle>(downloader->LoadAssetBundleFromCache(info->Url, name), info);
}

Ref<AssetBundleInfo> ManualAssetBundlesHandler::GetCachedAssetBundleInfo(const std::string& name) const
{
    Ref<AssetBundleInfo> listed = Listed(name);
    // An unlisted name gives null here, even when its last version is still cached.
    if (!listed || downloader->IsAssetBundleCached(listed->Url))
        return listed;
    const Ref<AssetBundleInfo> last = remembered->GetAssetBundleInfo(name);
    // Say the list has moved a bundle to a second address that isn't cached yet, and the record
    // holds the first: the first is given as long as the cache has it.
    return last && downloader->IsAssetBundleCached(last->Url) ? last : nullptr;
}

void ManualAssetBundlesHandler::RegisterForAutomaticDownload(const std::string& name, Callback callback)
{
    // A second registration of a name replaces the first. Nothing is fetched until the next check.
    registeredBundleHandlers[name] = std::move(callback);
}

void ManualAssetBundlesHandler::CheckForDownloads()
{
    // The names come as a separate vector, so records can be removed inside the loop.
    for (const std::string& name : remembered->GetRememberedAssetBundleIds()) {
        if (!Listed(name)) {
            remembered->ClearAssetBundleInfo(name);
            Notify(name);
        }
    }
    for (const auto& [name, info] : list->AvailableAssetBundles()) {
        // The fiber gets a share of this object, which keeps the handler alive until the download
        // is over.
        if (registeredBundleHandlers.contains(name))
            FiberCtrl::Pool().Run(DownloadIntoCache(shared_from_this(), name, info));
    }
}

Fibers::Routine ManualAssetBundlesHandler::GetAssetBundleAsync(
    std::string name, Ref<Fibers::EnumeratorResult<ManualAssetBundleResult>> result)
{
    // Cleared first, so each early way out leaves an empty result.
    result->value = {};
    const Ref<AssetBundleInfo> info = GetCachedAssetBundleInfo(name);
    if (!info)
        co_return;
    const auto loaded = MakeRef<AssetBundles::DownloadResultBox>();
    co_yield downloader->DownloadAssetBundle(
        info->Url, name, loaded, nullptr, AssetBundles::BundleLoadStrategy::Synchronous);
    if (loaded->value.Success())
        result->value = {MakeRef<ManualAssetBundle>(loaded->value.assetBundle, info)};
}

// Takes its arguments by value, since a reference could dangle once the routine has yielded.
Fibers::Routine ManualAssetBundlesHandler::DownloadIntoCache(
    Ref<ManualAssetBundlesHandler> self, std::string name, Ref<AssetBundleInfo> info)
{
    if (!IsOnTheWeb(info->Url)) {
        Engine::Log::Warning("The bundle \"{}\" is not fetched: its address is none of http or https", name);
        co_return;
    }
    // Nothing yields between this test and the insert below, so two fibers can't both go on with
    // one address.
    if (self->downloadingUrls.contains(info->Url))
        co_return;
    if (self->downloader->IsAssetBundleCached(info->Url)) {
        const Ref<AssetBundleInfo> last = self->remembered->GetAssetBundleInfo(name);
        // Only a version that isn't recorded yet is announced, so repeated checks don't call the
        // callback again.
        if (!last || last->Url != info->Url)
            self->Serve(name, info);
        co_return;
    }
    self->downloadingUrls.insert(info->Url);
    // Set up before the download yields, so that the address is released whichever way the fiber
    // ends.
    co_yield Fibers::Fiber::OnExit([self, info] { self->downloadingUrls.erase(info->Url); });

    const auto success = MakeRef<Fibers::EnumeratorResult<bool>>();
    co_yield self->downloader->DownloadAssetBundleIntoCache(info->Url, name, success);
    if (success->value) {
        self->Serve(name, info);
        co_return;
    }
    Engine::Log::Warning("The bundle \"{}\" could not be downloaded", name);
    float& pause = self->pauses[info->Url]; // What fails each time would else be sent again and again.
    // A new entry starts at 0, so the pauses of one address run 60, 120, 240 seconds and so on.
    pause = std::max(FirstPause, pause * 2.0f);
    // The address stays in downloadingUrls while this waits, which holds off other attempts. The
    // wait itself sends nothing.
    co_yield FiberHelper::WaitForRealtime(pause);
}

Ref<AssetBundleInfo> ManualAssetBundlesHandler::Listed(const std::string& name) const
{
    const Ref<AssetBundleInfo>* const info = list->AvailableAssetBundles().Find(name);
    return info ? *info : nullptr;
}

void ManualAssetBundlesHandler::Serve(const std::string& name, const Ref<AssetBundleInfo>& info)
{
    // Recorded before the callback runs, so the callback already finds the new record.
    remembered->StoreAssetBundleInfo(name, info);
    Notify(name);
}

void ManualAssetBundlesHandler::Notify(const std::string& name) const
{
    // Records outlast a run, so a name may have one without being registered in this run.
    const auto registered = registeredBundleHandlers.find(name);
    if (registered == registeredBundleHandlers.end())
        return;
    const Callback callback = registered->second; // It may register another.
    callback(name);
}

} // namespace KorvaneModules::ManualAssetBundles
