#pragma once

#include "assets/bundles/AutomaticBundleServices.h"
#include "assets/bundles/internal/LocalBundles.h"

namespace KorvaneModules::AutomaticAssetBundles {

/// One of the places where the files of bundles lie.
class IUrlGetter {
public:
    virtual ~IUrlGetter() = default;
    virtual std::string GetUrl(const std::string& filename) const = 0;
};

namespace RunTime {

/// Among the game's own files, as a request asks for them.
class LocalUrlGetter final : public IUrlGetter {
public:
    std::string GetUrl(const std::string& filename) const override;
};

/// The same as a path.
class StreamingAssetsUrlGetter final : public IUrlGetter {
public:
    std::string GetUrl(const std::string& filename) const override;
};

} // namespace RunTime

namespace Runtime {

/// On the host, under the game's name.
class CloudUrlGetter final : public IUrlGetter {
public:
    explicit CloudUrlGetter(AutomaticAssetBundlesParameters parameters);
    std::string GetUrl(const std::string& filename) const override;

private:
    const AutomaticAssetBundlesParameters parameters;
};

} // namespace Runtime

/// A file that ships with the game is never asked of the host.
class AssetIdentifierUrlGetter final : public IAssetIdentifierUrlGetter {
public:
    AssetIdentifierUrlGetter(Ref<RunTime::IAssetBundleUrlDatabase> database, Ref<IUrlGetter> cloudUrlGetter,
        Ref<IUrlGetter> localUrlGetter, Ref<ILocalBundles> localBundles);
    std::string GetUrl(const IAssetIdentifier& identifier) const override;

private:
    const Ref<RunTime::IAssetBundleUrlDatabase> database;
    const Ref<IUrlGetter> cloudUrlGetter;
    const Ref<IUrlGetter> localUrlGetter;
    const Ref<ILocalBundles> localBundles;
};

} // namespace KorvaneModules::AutomaticAssetBundles
