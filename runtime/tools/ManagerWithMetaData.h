#pragma once

#include "engine/resources/Resources.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Korvane {

/// Assets that tell about items, one for each. `TKey` has a `ToString`, which is the name of its asset.
template <class TKey, class TMeta> class IManagerWithMetaData {
public:
    virtual ~IManagerWithMetaData() = default;

    /// None, and an error in the log, for an item without an asset.
    virtual Engine::Ref<TMeta> GetMetaData(const TKey& item) const = 0;
    /// Also none, but silently, when its asset is no T.
    template <class T> Engine::Ref<T> GetMetaData(const TKey& item) const { return Engine::Cast<T>(GetMetaData(item)); }

    virtual std::vector<Engine::Ref<TMeta>> GetAllMetaData() const = 0;
    template <class T> std::vector<Engine::Ref<T>> GetAllMetaDataOf() const
    {
        std::vector<Engine::Ref<T>> all;
        for (const Engine::Ref<TMeta>& asset : GetAllMetaData()) {
            if (Engine::Ref<T> wanted = Engine::Cast<T>(asset))
                all.push_back(std::move(wanted));
        }
        return all;
    }
};

/// Where the assets of a manager lie.
class MetaDataFolder {
public:
    /// Throws for a path without "Resources/": what follows that is the folder below data/.
    explicit MetaDataFolder(std::string projectPath);

    const std::string& ProjectPath() const { return projectPath; }
    const std::string& ResourcePath() const { return resourcePath; }
    void ReportMissing(const std::string& key) const;

private:
    std::string projectPath;
    std::string resourcePath;
};

/// Loads all assets of one folder when it is made, and keeps them. Main thread only.
template <class TKey, class TMeta> class ManagerWithMetaData : public IManagerWithMetaData<TKey, TMeta> {
public:
    using IManagerWithMetaData<TKey, TMeta>::GetMetaData;

    Engine::Ref<TMeta> GetMetaData(const TKey& item) const override
    {
        if (const Engine::Ref<TMeta>* const asset = cachedMetaDataPerItem.Find(item.ToString()))
            return *asset;
        folder.ReportMissing(item.ToString());
        return nullptr;
    }
    std::vector<Engine::Ref<TMeta>> GetAllMetaData() const override
    {
        std::vector<Engine::Ref<TMeta>> all;
        for (const auto& [name, asset] : cachedMetaDataPerItem)
            all.push_back(asset);
        return all;
    }

    const std::string& MetaDataAssetFolder() const { return folder.ProjectPath(); }
    size_t MetaDataCount() const { return GetAllMetaData().size(); }
    /// Of two assets with one name the later counts.
    void CacheAllMetaData()
    {
        for (const Engine::Ref<TMeta>& asset : Engine::Resources::LoadAll<TMeta>(folder.ResourcePath()))
            cachedMetaDataPerItem.Set(asset->Name(), asset);
    }

protected:
    explicit ManagerWithMetaData(std::string metaDataAssetFolder)
        : folder(std::move(metaDataAssetFolder))
    {
        CacheAllMetaData();
    }

private:
    const MetaDataFolder folder;
    Engine::OrderedMap<std::string, Engine::Ref<TMeta>> cachedMetaDataPerItem;
};

} // namespace Korvane
