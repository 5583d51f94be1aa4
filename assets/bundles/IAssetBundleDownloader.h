#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <functional>
#include <string>

namespace Engine {
class AssetBundle;
}

namespace KorvaneModules::AssetBundles {

enum class BundleLoadStrategy : int32_t {
    /// Opened when it is taken from the finished request.
    Synchronous = 0,
    /// Opened while the request runs.
    Asynchronous = 1,
};

namespace Downloading {

struct DownloadResult {
    Ref<Engine::AssetBundle> assetBundle;
    std::string error;

    bool Success() const { return error.empty() && assetBundle; }
};

} // namespace Downloading

using DownloadResultBox = Fibers::EnumeratorResult<Downloading::DownloadResult>;
/// Is told how far a download is, 0 to 1. May be none.
using ProgressCallback = std::function<void(float)>;

/// The one way by which bundles come. An address that is in the cache is never fetched again, so a changed bundle
/// needs a new one. Nothing is tried twice, and a download fails when no byte has come for 30 seconds. An `id` names
/// the bundle in analytics, and may be empty.
class IAssetBundleDownloader {
public:
    virtual ~IAssetBundleDownloader() = default;

    virtual bool IsAssetBundleCached(const std::string& url) const = 0;

    /// Gives the bundle from the cache, after downloading it into there if need be. The last progress is 1.
    virtual Fibers::Routine DownloadAssetBundle(std::string url, std::string id, Ref<DownloadResultBox> result,
        ProgressCallback onProgress, BundleLoadStrategy bundleLoadStrategy) = 0;
    Fibers::Routine DownloadAssetBundle(
        std::string url, Ref<DownloadResultBox> result, ProgressCallback onProgress, BundleLoadStrategy strategy)
    {
        return DownloadAssetBundle(std::move(url), "", std::move(result), std::move(onProgress), strategy);
    }

    /// Gives the bundle at once when it is cached; otherwise it is a failure.
    virtual Downloading::DownloadResult LoadAssetBundle(const std::string& url, const std::string& id) = 0;
    Downloading::DownloadResult LoadAssetBundle(const std::string& url) { return LoadAssetBundle(url, ""); }

    /// At once: one that isn't cached holds up the frame for its whole transfer. Throws when the request fails; none
    /// when the bytes are no bundle.
    virtual Ref<Engine::AssetBundle> LoadAssetBundleFromCache(const std::string& url, const std::string& id) = 0;

    virtual Fibers::Routine DownloadAssetBundleIntoCache(
        std::string url, std::string id, Ref<Fibers::EnumeratorResult<bool>> success) = 0;
};

} // namespace KorvaneModules::AssetBundles
