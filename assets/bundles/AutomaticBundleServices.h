#pragma once

#include "assets/bundles/AssetIdentifier.h"
#include "assets/bundles/IAssetBundleDownloader.h"

#include <stdexcept>

// Bundles by identifier. Whatever is asked of an identifier that no database knows throws: ask
// `DoesAssetBundleExist` first.

namespace KorvaneModules::AutomaticAssetBundles {

struct AutomaticAssetBundlesParameters {
    /// With its scheme, without a slash at the end.
    std::string Host;
    std::string GameName;
};

class IDownloadRequest {
public:
    virtual ~IDownloadRequest() = default;
    /// Progress goes from 0 to 1. A failure is a result.
    virtual Fibers::Routine Download(
        Ref<AssetBundles::DownloadResultBox> result, AssetBundles::ProgressCallback onProgress) = 0;
};

class IDownloadRequestFactory {
public:
    virtual ~IDownloadRequestFactory() = default;
    virtual Ref<IDownloadRequest> CreateRequest(const IAssetIdentifier& identifier) = 0;
};

class IExistenceQuerier {
public:
    virtual ~IExistenceQuerier() = default;

    virtual bool DoesAssetBundleExist(const IAssetIdentifier& identifier) const = 0;
    /// Downloaded, or shipped with the game.
    virtual bool IsAssetBundleCached(const IAssetIdentifier& identifier) const = 0;
};

class ISynchronousAssetBundleLoader {
public:
    virtual ~ISynchronousAssetBundleLoader() = default;

    /// None unless it is on the device.
    virtual Ref<Engine::AssetBundle> Load(const IAssetIdentifier& identifier) = 0;
    virtual bool IsReadyToLoad(const IAssetIdentifier& identifier) const = 0;
};

class IAssetIdentifierUrlGetter {
public:
    virtual ~IAssetIdentifierUrlGetter() = default;
    virtual std::string GetUrl(const IAssetIdentifier& identifier) const = 0;
};

/// For callers that can't go on without a bundle that isn't on the device.
struct AssetBundleNotLocalException final : std::runtime_error {
    AssetBundleNotLocalException(const std::string& message, AssetIdentifier assetId)
        : std::runtime_error(message)
        , AssetId(std::move(assetId))
    {
    }

    AssetIdentifier AssetId;
};

} // namespace KorvaneModules::AutomaticAssetBundles
