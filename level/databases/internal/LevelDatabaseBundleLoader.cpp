/*
 * Tracks the known level databases, has their downloads requested, and caches one open bundle for
 * each database id. Registering a database raises an event on which the listener asks for its
 * download. A finished download waits in the listener until the next sync signal, and is then
 * announced to the loader, which swaps its cached bundle for the best one it can load. The best is
 * the download if it opens, else the embedded copy, else none.
 */
#include "level/databases/internal/LevelDatabaseBundleLoader.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

using ManualAssetBundles::IManualAssetBundlesHandler;

namespace {

// Called where the info claims an embedded copy. Null then means that info and getter disagree,
// which is an error and not a database without levels.
Ref<ILevelDatabaseBundle> ExpectEmbedded(const ILevelAssetDatabaseInfo& info, const Ref<ILevelDatabaseBundle>& bundle)
{
    if (!bundle)
        throw std::runtime_error("Expected embedded bundle for database with id: " + info.DatabaseId());
    return bundle;
}

} // namespace

Ref<ILevelAssetDatabaseInfo> AvailableLevelAssetDatabaseInfo::GetDatabaseInfo(const std::string& databaseId) const
{
    const auto* const info = databaseInfos.Find(databaseId);
    return info ? *info : nullptr;
}

Ref<ILevelAssetDatabaseInfo> AvailableLevelAssetDatabaseInfo::GetDatabaseInfoFromDashboardName(
    const std::string& dashboardName) const
{
    // A linear search: if two databases share a dashboard name, the first in the map's order is
    // found.
    for (const auto& [id, info] : databaseInfos) {
        if (info->GetDashboardName() == dashboardName)
            return info;
    }
    return nullptr;
}

std::vector<std::string> AvailableLevelAssetDatabaseInfo::AvailableDatabaseIds() const
{
    std::vector<std::string> ids;
    for (const auto& [id, info] : databaseInfos)
        ids.push_back(id);
    return ids;
}

void AvailableLevelAssetDatabaseInfo::Register(Ref<ILevelAssetDatabaseInfo> info)
{
    // The first registration of an id wins, and a repeated one raises nothing. The info is stored
    // before the event, because OnRegistered looks it up by id and uses it unchecked.
    if (databaseInfos.TryAdd(info->DatabaseId(), info))
        registered.Raise(info->DatabaseId());
}

// The subscriptions go through this-> because the parameters of the same names have been moved
// from by then.
LevelAssetDatabaseBundleListener::LevelAssetDatabaseBundleListener(Ref<ILevelAssetDatabasesSync> sync,
    Ref<IManualAssetBundlesHandler> assetBundles, Ref<IAvailableLevelAssetDatabaseInfo> infos)
    : sync(std::move(sync))
    , assetBundles(std::move(assetBundles))
    , infos(std::move(infos))
    , registered(this->infos->DatabaseWithIdWasRegistered().Subscribe([this](const auto& id) { OnRegistered(id); }))
    , synced(this->sync->Sync().Subscribe([this] { ReportWaiting(); }))
{
}

void LevelAssetDatabaseBundleListener::OnRegistered(const std::string& databaseId)
{
    // The callback holds a weak reference, so a download that finishes after the listener is gone
    // does nothing. This needs the listener to be owned by a shared pointer, as weak_from_this is
    // empty otherwise.
    assetBundles->RegisterForAutomaticDownload(
        infos->GetDatabaseInfo(databaseId)->GetDashboardName(), [self = weak_from_this()](const std::string& name) {
            if (const auto listener = self.lock())
                listener->OnDownloaded(name);
        });
}

void LevelAssetDatabaseBundleListener::OnDownloaded(const std::string& dashboardName)
{
    if (const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfoFromDashboardName(dashboardName)) {
        // Queued before sync is told, so that a signal raised within that call already finds the
        // id.
        readyToSyncDatabaseIds.push_back(info->DatabaseId());
        sync->ReceivedAssetBundle();
    }
}

void LevelAssetDatabaseBundleListener::ReportWaiting()
{
    // The list is taken out before the loop, so an id that a handler adds meanwhile waits for the
    // next signal and doesn't disturb the iteration.
    for (const std::string& id : std::exchange(readyToSyncDatabaseIds, {}))
        downloaded.Raise(id);
}

LevelDatabaseBundleLoader::LevelDatabaseBundleLoader(Ref<ILevelAssetDatabaseBundleListener> listener,
    Ref<IAvailableLevelAssetDatabaseInfo> infos, Ref<ILevelDatabaseDashboardBundleGetter> dashboardBundleGetter,
    Ref<ILevelDatabaseEmbeddedBundleGetter> embeddedBundleGetter)
    : listener(std::move(listener))
    , infos(std::move(infos))
    , dashboardBundleGetter(std::move(dashboardBundleGetter))
    , embeddedBundleGetter(std::move(embeddedBundleGetter))
    , downloaded(this->listener->DatabaseWasDownloadedWithId().Subscribe([this](const std::string& id) {
        // LoadBest loads synchronously, so news that arrives during a block throws here, before
        // the cache is touched.
        RequireUnblocked();
        Swap(id, LoadBest(id));
    }))
{
}

bool LevelDatabaseBundleLoader::HasBundle(const std::string& databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (HasBundleInCache(databaseId) || (info && info->HasEmbeddedBundle()))
        return true;
    if (!info || !dashboardBundleGetter->HasDashboardBundle(*info))
        return false;
    // A download in the handler's cache may still be unsound, so it is opened before the answer is
    // given. If it opens, it is kept for GetBundle; if it is refused, the answer is false.
    if (const Ref<ILevelDatabaseBundle> download = dashboardBundleGetter->GetDashboardBundle(*info))
        cache[databaseId] = download;
    return HasBundleInCache(databaseId);
}

Ref<ILevelDatabaseBundle> LevelDatabaseBundleLoader::GetBundle(const std::string& databaseId)
{
    RequireUnblocked();
    if (HasBundleInCache(databaseId))
        return cache.at(databaseId);
    const Ref<ILevelDatabaseBundle> bundle = LoadBest(databaseId);
    // A null result isn't cached, so the next call tries again.
    if (bundle)
        cache[databaseId] = bundle;
    return bundle;
}

// Takes the id by value, since the routine may go on after the caller's string is gone. It prefers
// the download as LoadBest does, but works during a block and doesn't raise receivedNewBundle.
Fibers::Routine LevelDatabaseBundleLoader::CacheBundleAsync(std::string databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (!info || HasBundleInCache(databaseId))
        co_return;
    const auto download = MakeRef<ILevelDatabaseDashboardBundleGetter::Result>();
    co_yield dashboardBundleGetter->GetDashboardBundleAsync(info, download);
    Ref<ILevelDatabaseBundle> bundle = download->value;
    if (!bundle && info->HasEmbeddedBundle()) {
        const auto embedded = MakeRef<ILevelDatabaseEmbeddedBundleGetter::Result>();
        co_yield embeddedBundleGetter->GetAsync(info, embedded);
        bundle = ExpectEmbedded(*info, embedded->value.LevelDatabaseBundle);
    }
    if (bundle)
        cache.try_emplace(databaseId, bundle); // One that was loaded meanwhile may be in use.
}

bool LevelDatabaseBundleLoader::RefuseDownload(const std::string& databaseId, std::string_view reason)
{
    LogRefusedDownload(databaseId, reason);
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    // Goes straight to the embedded getter, since LoadBest would try the refused download again.
    // Without an embedded copy the cache stays as it is and the result is false. The id has to be
    // a registered one.
    if (info->HasEmbeddedBundle())
        Swap(databaseId, ExpectEmbedded(*info, embeddedBundleGetter->Get(*info)));
    return info->HasEmbeddedBundle();
}

void LevelDatabaseBundleLoader::RequireUnblocked() const
{
    if (isBlocked)
        throw std::logic_error("Loading level asset database bundles synchronously is currently blocked");
}

Ref<ILevelDatabaseBundle> LevelDatabaseBundleLoader::LoadBest(const std::string& databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (!info)
        return nullptr;
    if (const auto bundle = dashboardBundleGetter->GetDashboardBundle(*info))
        return bundle;
    return info->HasEmbeddedBundle() ? ExpectEmbedded(*info, embeddedBundleGetter->Get(*info)) : nullptr;
}

void LevelDatabaseBundleLoader::Swap(const std::string& databaseId, const Ref<ILevelDatabaseBundle>& bundle)
{
    if (!bundle) {
        cache.erase(databaseId); // Not unloaded: levels may be played from it, and nothing takes its place.
        return;
    }
    // The order matters: with A cached and B new, the cache holds B first, then listeners are told
    // of B and can let go of A, and A is unloaded last. For an id not cached yet, the index
    // operator makes a null entry, so there is nothing to unload.
    const Ref<ILevelDatabaseBundle> last = std::exchange(cache[databaseId], bundle);
    receivedNewBundle.Raise(bundle);
    if (last)
        last->UnloadBundle();
}

} // namespace KorvaneModules::LevelAssetFramework
