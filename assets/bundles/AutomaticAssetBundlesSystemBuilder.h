/*
 * Declares the system of automatic bundles and the builder that makes it. The builder keeps the
 * downloader and the parameters it was constructed with, and Build turns them into a system whose
 * fields are the services for other code to use.
 */
#pragma once

#include "assets/bundles/AssetBundleUrlDatabase.h"
#include "assets/bundles/AutomaticBundleServices.h"
#include "composition/ISystemBuilder.h"

namespace KorvaneModules::AutomaticAssetBundles {

// A plain holder without logic. A default-constructed one has only empty references; Build fills
// them.
struct AutomaticAssetBundlesSystem final : Foundation::ISystem {
    Ref<IDownloadRequestFactory> RequestFactory;
    Ref<IExistenceQuerier> ExistenceQuerier;
    Ref<ISynchronousAssetBundleLoader> SynchronousAssetBundleLoader;
    Ref<RunTime::IUrlDatabaseRegistry> UrlDatabaseRegistry;
    Ref<IAssetIdentifierUrlGetter> AssetIdentifierUrlGetter;

    static void Describe(TypeDescription<AutomaticAssetBundlesSystem>& type);
};

class AutomaticAssetBundlesSystemBuilder final : public Foundation::ISystemBuilder {
public:
    AutomaticAssetBundlesSystemBuilder(
        Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<AutomaticAssetBundlesParameters> parameters);

    /// Throws when the content has no "AutomaticAssetBundleUrlDatabase".
    Ref<Foundation::ISystem> Build() override;
    // Tells what Build will give without building it, so the answer needs no database. It must
    // name the type that Build really makes.
    Engine::TypeId GetSystemType() const override { return typeid(AutomaticAssetBundlesSystem); }

    static void Describe(TypeDescription<AutomaticAssetBundlesSystemBuilder>& type);

private:
    const Ref<AssetBundles::IAssetBundleDownloader> downloader;
    const Ref<AutomaticAssetBundlesParameters> parameters;
};

} // namespace KorvaneModules::AutomaticAssetBundles
