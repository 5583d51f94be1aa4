#pragma once

#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/ILevelAssetDatabaseBundleLoader.h"

#include <map>
#include <memory>

namespace KorvaneModules::LevelAssetFramework {

/// Serves whichever copy the loader holds. Has to be held by a `Ref`, which its proxies share.
class LevelAssetDatabaseFromBundles final : public ILevelAssetDatabase,
                                            public ILevelAssetLoader,
                                            public std::enable_shared_from_this<LevelAssetDatabaseFromBundles> {
public:
    LevelAssetDatabaseFromBundles(const ILevelAssetDatabaseInfo& info, Ref<ILevelAssetDatabaseBundleLoader> loader);

    /// For tools. None without a copy.
    const Ref<ILevelDatabaseBundle>& LoadedBundle() const { return bundle; }

    const std::string& Id() const override { return id; }
    int NumAvailable() const override { return bundle ? bundle->NumAvailable() : 0; }
    int GetRevision() const override { return bundle ? bundle->Revision() : 0; }
    const std::string& GetAssetBundleName() const override { return bundle ? bundle->AssetBundleName() : noName; }
    bool IsLoaded() const override { return static_cast<bool>(bundle); }
    Ref<ILevelAssetProxy> Get(int index, std::string_view trackId) override;

    bool RequiresEntryReload(const ILevelAssetEntry& entry) const override { return !bundle->HasMade(entry); }
    /// Of a copy that is too short for it, the last level.
    Ref<ILevelAssetEntry> ReloadEntry(const Ref<ILevelAssetEntry>& entry) override;
    /// An unsound level of a download gives none, and brings the built-in copy back.
    Ref<ILevelAsset> Load(const ILevelAssetEntry& entry) override;

protected:
    Ref<LevelAssetDatabaseMetaData> MetaData() const override
    {
        return bundle ? bundle->GetMetaData<LevelAssetDatabaseMetaData>() : nullptr;
    }

private:
    const std::string id;
    const std::string noName;
    const Ref<ILevelAssetDatabaseBundleLoader> loader;
    Ref<ILevelDatabaseBundle> bundle;
    Subscription receivedNewBundle;
};

class LevelAssetDatabaseGetter final : public ILevelAssetDatabaseGetter {
public:
    LevelAssetDatabaseGetter(Ref<IAvailableLevelAssetDatabaseInfo> infos, Ref<ILevelAssetDatabaseBundleLoader> loader);

    Ref<ILevelAssetDatabase> Get(std::string_view databaseId) override;

private:
    const Ref<IAvailableLevelAssetDatabaseInfo> infos;
    const Ref<ILevelAssetDatabaseBundleLoader> loader;
    std::map<std::string, Ref<ILevelAssetDatabase>> cache;
};

} // namespace KorvaneModules::LevelAssetFramework
