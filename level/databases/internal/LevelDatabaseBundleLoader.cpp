#include "level/databases/internal/LevelDatabaseBundleLoader.h"

#include "engine/core/Log.h"
#include "engine/core/Workers.h"
#include "engine/resources/AssetBundle.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

using ManualAssetBundles::IManualAssetBundle;
using ManualAssetBundles::IManualAssetBundlesHandler;

namespace {

void LogRefusal(const std::string& databaseId, std::string_view reason)
{
    Engine::Log::Warning("The downloaded levels \"{}\" are refused: {}", databaseId, reason);
}

/// None, and logged, for one that is unsound.
Ref<LevelDatabaseBundle> OpenDownload(const ILevelAssetDatabaseInfo& info, const Ref<IManualAssetBundle>& download)
try {
    return download && download->EngineBundle() ? MakeRef<LevelDatabaseBundle>(info, *download) : nullptr;
} catch (const std::runtime_error& error) {
    LogRefusal(info.DatabaseId(), error.what());
    return nullptr;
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
    if (databaseInfos.TryAdd(info->DatabaseId(), info))
        registered.Raise(info->DatabaseId());
}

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
    assetBundles->RegisterForAutomaticDownload(
        infos->GetDatabaseInfo(databaseId)->GetDashboardName(), [self = weak_from_this()](const std::string& name) {
            if (const auto listener = self.lock())
                listener->OnDownloaded(name);
        });
}

void LevelAssetDatabaseBundleListener::OnDownloaded(const std::string& dashboardName)
{
    if (const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfoFromDashboardName(dashboardName)) {
        readyToSyncDatabaseIds.push_back(info->DatabaseId());
        sync->ReceivedAssetBundle();
    }
}

void LevelAssetDatabaseBundleListener::ReportWaiting()
{
    for (const std::string& id : std::exchange(readyToSyncDatabaseIds, {}))
        downloaded.Raise(id);
}

LevelDatabaseBundleLoader::LevelDatabaseBundleLoader(Ref<LevelAssetDatabaseBundleListener> listener,
    Ref<IAvailableLevelAssetDatabaseInfo> infos, Ref<IManualAssetBundlesHandler> assetBundles)
    : listener(std::move(listener))
    , infos(std::move(infos))
    , assetBundles(std::move(assetBundles))
    , downloaded(this->listener->DatabaseWasDownloadedWithId().Subscribe([this](const std::string& id) {
        RequireUnblocked();
        Swap(id, LoadBest(id));
    }))
{
}

bool LevelDatabaseBundleLoader::HasBundle(const std::string& databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    return HasBundleInCache(databaseId) || (info && (info->HasEmbeddedBundle() || GetBundle(databaseId)));
}

Ref<LevelDatabaseBundle> LevelDatabaseBundleLoader::GetBundle(const std::string& databaseId)
{
    RequireUnblocked();
    if (HasBundleInCache(databaseId))
        return cache.at(databaseId);
    const Ref<LevelDatabaseBundle> bundle = LoadBest(databaseId);
    if (bundle)
        cache[databaseId] = bundle;
    return bundle;
}

Fibers::Routine LevelDatabaseBundleLoader::CacheBundleAsync(std::string databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (!info || HasBundleInCache(databaseId))
        co_return;
    const auto download = MakeRef<Fibers::EnumeratorResult<ManualAssetBundles::ManualAssetBundleResult>>();
    co_yield assetBundles->GetAssetBundleAsync(info->GetDashboardName(), download);
    Ref<LevelDatabaseBundle> bundle = OpenDownload(*info, download->value.ManualAssetBundle);
    if (!bundle && info->HasEmbeddedBundle()) {
        const auto file = Engine::AssetBundle::LoadFromFileAsync(LevelDatabaseBundle::EmbeddedPath(*info));
        co_yield file;
        bundle = LevelDatabaseBundle::OfEmbedded(*info, file->Get());
    }
    if (bundle)
        cache.try_emplace(databaseId, bundle); // One that was loaded meanwhile may be in use.
}

bool LevelDatabaseBundleLoader::RefuseDownload(const std::string& databaseId, std::string_view reason)
{
    LogRefusal(databaseId, reason);
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (info->HasEmbeddedBundle())
        Swap(databaseId, LevelDatabaseBundle::LoadEmbedded(*info));
    return info->HasEmbeddedBundle();
}

void LevelDatabaseBundleLoader::RequireUnblocked() const
{
    if (isBlocked)
        throw std::logic_error("Loading level asset database bundles synchronously is currently blocked");
}

Ref<LevelDatabaseBundle> LevelDatabaseBundleLoader::LoadBest(const std::string& databaseId)
{
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(databaseId);
    if (!info)
        return nullptr;
    if (const auto bundle = OpenDownload(*info, assetBundles->GetAssetBundle(info->GetDashboardName())))
        return bundle;
    return info->HasEmbeddedBundle() ? LevelDatabaseBundle::LoadEmbedded(*info) : nullptr;
}

void LevelDatabaseBundleLoader::Swap(const std::string& databaseId, const Ref<LevelDatabaseBundle>& bundle)
{
    if (!bundle) {
        cache.erase(databaseId); // A database that plays from it has nothing else.
        return;
    }
    const Ref<LevelDatabaseBundle> last = std::exchange(cache[databaseId], bundle);
    receivedNewBundle.Raise(bundle);
    if (last)
        last->UnloadBundle();
}

} // namespace KorvaneModules::LevelAssetFramework
