#pragma once

#include "assets/bundles/AssetIdentifier.h"
#include "engine/resources/DataAsset.h"

#include <unordered_map>

namespace KorvaneModules::AutomaticAssetBundles::RunTime {

struct AssetBundleDatabaseEntry {
    /// The hash of the identifier whose content the bundle holds.
    int32_t AssetId = 0;
    std::string Filename;
    // For the tools that write the database.
    bool IsLocal = false;
    std::string Batch;
    std::string FirstAssetName;

    static void Describe(TypeDescription<AssetBundleDatabaseEntry>& type);
};

/// Which file holds the content of which identifier.
class IAssetBundleUrlDatabase {
public:
    virtual ~IAssetBundleUrlDatabase() = default;

    /// Throws unless `IdExists`.
    virtual AssetBundleDatabaseEntry GetEntry(const IAssetIdentifier& identifier) const = 0;
    virtual bool IdExists(const IAssetIdentifier& identifier) const = 0;
    virtual std::vector<AssetBundleDatabaseEntry> Entries() const = 0;
    /// Call it before the first question.
    virtual void Initialize() = 0;
};

class AssetBundleUrlDatabase final : public Engine::DataAsset, public IAssetBundleUrlDatabase {
public:
    std::vector<AssetBundleDatabaseEntry> entries;

    AssetBundleDatabaseEntry GetEntry(const IAssetIdentifier& identifier) const override
    {
        return assetIdToEntry.at(identifier);
    }
    bool IdExists(const IAssetIdentifier& identifier) const override { return assetIdToEntry.contains(identifier); }
    std::vector<AssetBundleDatabaseEntry> Entries() const override { return entries; }
    /// Throws when two entries have one id.
    void Initialize() override;

    static void Describe(TypeDescription<AssetBundleUrlDatabase>& type);

private:
    std::unordered_map<int32_t, AssetBundleDatabaseEntry> assetIdToEntry;
};

/// Further databases, which go before the one that is built in.
class IUrlDatabaseRegistry {
public:
    virtual ~IUrlDatabaseRegistry() = default;

    virtual Event<>& RegisteredUrlsChanged() = 0;
    virtual void RegisterDatabase(Ref<IAssetBundleUrlDatabase> database) = 0;
    virtual void UnregisterDatabase(const Ref<IAssetBundleUrlDatabase>& database) = 0;
};

/// All databases as one. Of those that know an identifier the first registered one answers, the built-in one last.
class UrlDatabaseRegistry final : public IAssetBundleUrlDatabase, public IUrlDatabaseRegistry {
public:
    explicit UrlDatabaseRegistry(Ref<IAssetBundleUrlDatabase> embeddedDatabase);

    AssetBundleDatabaseEntry GetEntry(const IAssetIdentifier& identifier) const override;
    bool IdExists(const IAssetIdentifier& identifier) const override { return Knowing(identifier) != nullptr; }
    /// One for each id: that of the database that came last.
    std::vector<AssetBundleDatabaseEntry> Entries() const override;
    void Initialize() override { }

    Event<>& RegisteredUrlsChanged() override { return registeredUrlsChanged; }
    void RegisterDatabase(Ref<IAssetBundleUrlDatabase> database) override;
    void UnregisterDatabase(const Ref<IAssetBundleUrlDatabase>& database) override;

private:
    Ref<IAssetBundleUrlDatabase> Knowing(const IAssetIdentifier& identifier) const;

    const Ref<IAssetBundleUrlDatabase> embeddedDatabase; // may be none
    std::vector<Ref<IAssetBundleUrlDatabase>> registeredDatabases;
    Event<> registeredUrlsChanged;
};

} // namespace KorvaneModules::AutomaticAssetBundles::RunTime
