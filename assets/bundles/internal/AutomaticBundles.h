/*
 * Declares the request factory, the existence querier and the synchronous loader for bundles found
 * by asset identifier. All three get their collaborators through the constructor and keep them in
 * const members, so they hold no changing state of their own. The querier and the loader consult
 * the same kinds of database and local bundle lookup, and should be given the same ones if their
 * answers are to agree.
 */
#pragma once

#include "assets/bundles/internal/UrlGetters.h"

// What answers the questions of `AutomaticBundleServices.h`.
namespace KorvaneModules::AutomaticAssetBundles {

namespace RunTime {

class DownloadRequestFactory final : public IDownloadRequestFactory {
public:
    DownloadRequestFactory(
        Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<IAssetIdentifierUrlGetter> urlGetter);

    // Asks for the address at once, so each request stays with the address that was valid when it
    // was made.
    Ref<IDownloadRequest> CreateRequest(const IAssetIdentifier& identifier) override;

private:
    const Ref<AssetBundles::IAssetBundleDownloader> downloader;
    const Ref<IAssetIdentifierUrlGetter> urlGetter;
};

} // namespace RunTime

class ExistenceQuerier final : public IExistenceQuerier {
public:
    ExistenceQuerier(Ref<RunTime::IAssetBundleUrlDatabase> database, Ref<ILocalBundles> localBundles);

    bool DoesAssetBundleExist(const IAssetIdentifier& identifier) const override
    {
        // Looks only into the database; whether the file is on the device or can be reached plays
        // no part.
        return database->IdExists(identifier);
    }
    bool IsAssetBundleCached(const IAssetIdentifier& identifier) const override;

private:
    const Ref<RunTime::IAssetBundleUrlDatabase> database;
    const Ref<ILocalBundles> localBundles;
};

// Keeps the engine's file access behind an interface, so that the loader can be run with another
// source of bundles.
class IAssetBundleFileLoader {
public:
    virtual ~IAssetBundleFileLoader() = default;
    /// None when the file is missing or no bundle.
    virtual Ref<Engine::AssetBundle> LoadFromFile(const std::string& path) = 0;
};

class AssetBundleFileLoader final : public IAssetBundleFileLoader {
public:
    Ref<Engine::AssetBundle> LoadFromFile(const std::string& path) override;
};

class SynchronousAssetBundleLoader final : public ISynchronousAssetBundleLoader {
public:
    // The first two parameters have the same type, so swapping them compiles without a word and
    // sends local bundles to cloud addresses.
    SynchronousAssetBundleLoader(Ref<IUrlGetter> localUrlGetter, Ref<IUrlGetter> cloudUrlGetter,
        Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<RunTime::IAssetBundleUrlDatabase> database,
        Ref<IAssetBundleFileLoader> fileLoader, Ref<ILocalBundles> localBundles);

    Ref<Engine::AssetBundle> Load(const IAssetIdentifier& identifier) override;
    bool IsReadyToLoad(const IAssetIdentifier& identifier) const override;

private:
    const Ref<IUrlGetter> localUrlGetter;
    const Ref<IUrlGetter> cloudUrlGetter;
    const Ref<AssetBundles::IAssetBundleDownloader> downloader;
    const Ref<RunTime::IAssetBundleUrlDatabase> database;
    const Ref<IAssetBundleFileLoader> fileLoader;
    const Ref<ILocalBundles> localBundles;
};

} // namespace KorvaneModules::AutomaticAssetBundles
