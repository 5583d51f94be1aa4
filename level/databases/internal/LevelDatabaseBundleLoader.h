/*
 * Declares the registry of level databases, the listener that turns finished downloads into news
 * at a suitable moment, and the loader that caches the open bundles. They are chained by events:
 * the registry's registration event drives the listener, and the listener's download event drives
 * the loader. The loader also reads the registry directly, to find the info that belongs to an id.
 */
#pragma once

#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/LevelAssetDatabasesSync.h"
#include "level/databases/internal/LevelDatabaseBundleGetters.h"

#include <map>
#include <memory>

namespace KorvaneModules::LevelAssetFramework {

// One object behind two interfaces: databases are added through the registry, and looked up and
// announced through the other.
class AvailableLevelAssetDatabaseInfo final : public IAvailableLevelAssetDatabaseInfo,
                                              public ILevelAssetDatabaseInfoRegistry {
public:
    Event<const std::string&>& DatabaseWithIdWasRegistered() override { return registered; }
    Ref<ILevelAssetDatabaseInfo> GetDatabaseInfo(const std::string& databaseId) const override;
    Ref<ILevelAssetDatabaseInfo> GetDatabaseInfoFromDashboardName(const std::string& dashboardName) const override;
    std::vector<std::string> AvailableDatabaseIds() const override;
    void Register(Ref<ILevelAssetDatabaseInfo> info) override;

private:
    OrderedMap<std::string, Ref<ILevelAssetDatabaseInfo>> databaseInfos;
    Event<const std::string&> registered;
};

class ILevelAssetDatabaseBundleListener {
public:
    virtual ~ILevelAssetDatabaseBundleListener() = default;
    /// Also when it was withdrawn.
    virtual Event<const std::string&>& DatabaseWasDownloadedWithId() = 0;
};

/// Asks for the download of every database, and holds the news of one back until `sync` says that it can't disturb.
class LevelAssetDatabaseBundleListener final : public ILevelAssetDatabaseBundleListener,
                                               public std::enable_shared_from_this<LevelAssetDatabaseBundleListener> {
public:
    LevelAssetDatabaseBundleListener(Ref<ILevelAssetDatabasesSync> sync,
        Ref<ManualAssetBundles::IManualAssetBundlesHandler> assetBundles, Ref<IAvailableLevelAssetDatabaseInfo> infos);

    Event<const std::string&>& DatabaseWasDownloadedWithId() override { return downloaded; }

private:
    void OnRegistered(const std::string& databaseId);
    void OnDownloaded(const std::string& dashboardName);
    void ReportWaiting();

    const Ref<ILevelAssetDatabasesSync> sync;
    const Ref<ManualAssetBundles::IManualAssetBundlesHandler> assetBundles;
    const Ref<IAvailableLevelAssetDatabaseInfo> infos;
    // Ids downloaded since the last sync signal. One that was downloaded twice in that time is
    // listed, and reported, twice.
    std::vector<std::string> readyToSyncDatabaseIds;
    Event<const std::string&> downloaded;
    // Both subscriptions come last. Their handlers use the members above, which are therefore
    // built before them and destroyed after them.
    Subscription registered;
    Subscription synced;
};

class LevelDatabaseBundleLoader final : public ILevelAssetDatabaseBundleLoader {
public:
    LevelDatabaseBundleLoader(Ref<ILevelAssetDatabaseBundleListener> listener,
        Ref<IAvailableLevelAssetDatabaseInfo> infos, Ref<ILevelDatabaseDashboardBundleGetter> dashboardBundleGetter,
        Ref<ILevelDatabaseEmbeddedBundleGetter> embeddedBundleGetter);

    Event<const Ref<ILevelDatabaseBundle>&>& ReceivedNewBundle() override { return receivedNewBundle; }
    bool IsSynchronousLoadingBlocked() const override { return isBlocked; }
    // A flag and not a counter: after two calls, a single unblock lifts the block.
    void BlockSynchronousLoading() override { isBlocked = true; }
    void UnblockSynchronousLoading() override { isBlocked = false; }
    // More than a query: it may open a download and put it in the cache.
    bool HasBundle(const std::string& databaseId) override;
    Ref<ILevelDatabaseBundle> GetBundle(const std::string& databaseId) override;
    Fibers::Routine CacheBundleAsync(std::string databaseId) override;
    bool HasBundleInCache(const std::string& databaseId) const override { return cache.contains(databaseId); }
    // Returns whether an embedded copy has taken the place of the download.
    bool RefuseDownload(const std::string& databaseId, std::string_view reason) override;

private:
    void RequireUnblocked() const;
    Ref<ILevelDatabaseBundle> LoadBest(const std::string& databaseId);
    // Puts the bundle in the cache, announces it and unloads the one before it. Null just removes
    // the entry, without an announcement.
    void Swap(const std::string& databaseId, const Ref<ILevelDatabaseBundle>& bundle);

    const Ref<ILevelAssetDatabaseBundleListener> listener;
    const Ref<IAvailableLevelAssetDatabaseInfo> infos;
    const Ref<ILevelDatabaseDashboardBundleGetter> dashboardBundleGetter;
    const Ref<ILevelDatabaseEmbeddedBundleGetter> embeddedBundleGetter;
    // Holds no null bundles, which is why HasBundleInCache only has to look for the key.
    std::map<std::string, Ref<ILevelDatabaseBundle>> cache;
    bool isBlocked = false;
    Event<const Ref<ILevelDatabaseBundle>&> receivedNewBundle;
    // Declared last, so that it ends before the cache and the event that its handler uses.
    Subscription downloaded;
};

} // namespace KorvaneModules::LevelAssetFramework
