#pragma once

#include "assets/bundles/AssetBundleInfo.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"

#include <functional>
#include <vector>

namespace Engine {
class AssetBundle;
}

namespace KorvaneModules::ManualAssetBundles {

using AssetBundles::AssetBundleInfo;

class IManualAssetBundle {
public:
    virtual ~IManualAssetBundle() = default;

    /// None when the file turned out to be no bundle.
    virtual Ref<Engine::AssetBundle> EngineBundle() const = 0;
    virtual Ref<AssetBundleInfo> GetAssetBundleInfo() const = 0;
};

class ManualAssetBundle final : public IManualAssetBundle {
public:
    ManualAssetBundle(Ref<Engine::AssetBundle> engineBundle, Ref<AssetBundleInfo> info)
        : engineBundle(std::move(engineBundle))
        , info(std::move(info))
    {
    }

    Ref<Engine::AssetBundle> EngineBundle() const override { return engineBundle; }
    Ref<AssetBundleInfo> GetAssetBundleInfo() const override { return info; }

private:
    const Ref<Engine::AssetBundle> engineBundle;
    const Ref<AssetBundleInfo> info;
};

struct ManualAssetBundleResult {
    Ref<IManualAssetBundle> ManualAssetBundle;

    bool IsSuccess() const { return static_cast<bool>(ManualAssetBundle); }
};

/// The bundles that the web service publishes by name. Only those that somebody has registered for are downloaded.
class IManualAssetBundlesHandler {
public:
    using Callback = std::function<void(const std::string& name)>;

    virtual ~IManualAssetBundlesHandler() = default;

    /// From the cache, at once; none when there is no cached record. Throws when the load fails.
    virtual Ref<IManualAssetBundle> GetAssetBundle(const std::string& name) = 0;
    /// The listed record when its bundle is cached, else the one served last when that is. None for an unlisted name.
    virtual Ref<AssetBundleInfo> GetCachedAssetBundleInfo(const std::string& name) const = 0;
    /// From the next list on, `callback` hears when another bundle of that name has come, or the name was withdrawn.
    /// It takes the place of an earlier one.
    virtual void RegisterForAutomaticDownload(const std::string& name, Callback callback) = 0;
    /// As if the stored list had just come.
    virtual void CheckForDownloads() = 0;
    virtual Fibers::Routine GetAssetBundleAsync(
        std::string name, Ref<Fibers::EnumeratorResult<ManualAssetBundleResult>> result) = 0;
};

/// The record that each name was last served from. Every change is saved.
class IRememberedAssetBundles {
public:
    virtual ~IRememberedAssetBundles() = default;

    /// None when there is none.
    virtual Ref<AssetBundleInfo> GetAssetBundleInfo(const std::string& name) const = 0;
    virtual void StoreAssetBundleInfo(const std::string& name, Ref<AssetBundleInfo> info) = 0;
    virtual void ClearAssetBundleInfo(const std::string& name) = 0;
    virtual std::vector<std::string> GetRememberedAssetBundleIds() const = 0;
    virtual void ClearAll() = 0;
};

} // namespace KorvaneModules::ManualAssetBundles
