#pragma once

#include "assets/bundles/AssetBundleUrlDatabase.h"
#include "assets/bundles/AutomaticBundleServices.h"

namespace KorvaneModules::AutomaticAssetBundles {

/// The bundles that ship with the game, as the text "LocalBundlesDatabase" lists them.
struct LocalBundlesDatabase {
    std::vector<std::string> Filenames;

    static void Describe(TypeDescription<LocalBundlesDatabase>& type);
};

/// Finds the file of an identifier, in the game's own folder or else on the host, and fetches it.
class AutomaticBundles final : public IDownloadRequestFactory,
                               public IExistenceQuerier,
                               public ISynchronousAssetBundleLoader,
                               public IAssetIdentifierUrlGetter {
public:
    AutomaticBundles(Ref<AssetBundles::IAssetBundleDownloader> downloader,
        Ref<RunTime::IAssetBundleUrlDatabase> database, AutomaticAssetBundlesParameters parameters);

    Ref<IDownloadRequest> CreateRequest(const AssetIdentifier& identifier) override;
    bool DoesAssetBundleExist(const AssetIdentifier& identifier) const override;
    bool IsAssetBundleCached(const AssetIdentifier& identifier) const override;
    Ref<Engine::AssetBundle> Load(const AssetIdentifier& identifier) override;
    bool IsReadyToLoad(const AssetIdentifier& identifier) const override;
    std::string GetUrl(const AssetIdentifier& identifier) const override;

private:
    std::string FileOf(const AssetIdentifier& identifier) const { return database->GetEntry(identifier).Filename; }
    bool IsBundleLocal(const AssetIdentifier& identifier) const;

    const Ref<AssetBundles::IAssetBundleDownloader> downloader;
    const Ref<RunTime::IAssetBundleUrlDatabase> database;
    const AutomaticAssetBundlesParameters parameters;
    mutable Ref<LocalBundlesDatabase> localBundles; // read at the first question
};

} // namespace KorvaneModules::AutomaticAssetBundles
