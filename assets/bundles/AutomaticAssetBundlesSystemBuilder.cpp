/*
 * Wires up the services that find and load bundles by identifier. Build loads the URL database
 * first, then makes the URL getter, the existence querier and the loader around one registry and
 * one LocalBundles, so that all three work from the same objects. The finished system carries the
 * services as fields, and Describe publishes those fields by name.
 */
#include "assets/bundles/AutomaticAssetBundlesSystemBuilder.h"

#include "assets/bundles/AssetBundleUrlDatabaseLoader.h"
#include "assets/bundles/internal/AutomaticBundles.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AutomaticAssetBundles {

void AutomaticAssetBundlesSystem::Describe(TypeDescription<AutomaticAssetBundlesSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&AutomaticAssetBundlesSystem::RequestFactory>("RequestFactory")
        .Gives<&AutomaticAssetBundlesSystem::ExistenceQuerier>("ExistenceQuerier")
        .Gives<&AutomaticAssetBundlesSystem::SynchronousAssetBundleLoader>("SynchronousAssetBundleLoader")
        .Gives<&AutomaticAssetBundlesSystem::UrlDatabaseRegistry>("UrlDatabaseRegistry")
        .Gives<&AutomaticAssetBundlesSystem::AssetIdentifierUrlGetter>("AssetIdentifierUrlGetter");
}

AutomaticAssetBundlesSystemBuilder::AutomaticAssetBundlesSystemBuilder(
    Ref<AssetBundles::IAssetBundleDownloader> downloader, Ref<AutomaticAssetBundlesParameters> parameters)
    : downloader(std::move(downloader))
    , parameters(std::move(parameters))
{
}

Ref<Foundation::ISystem> AutomaticAssetBundlesSystemBuilder::Build()
{
    // The parameters are dereferenced here, so they must not be null.
    const auto cloudUrls = MakeRef<Runtime::CloudUrlGetter>(*parameters);
    // Load throws when there is no database, which ends Build before a system exists; nobody gets
    // one that is half filled. The loader itself is a temporary, and only the database lives on in
    // the registry.
    const auto registry = MakeRef<RunTime::UrlDatabaseRegistry>(
        RunTime::AssetBundleUrlDatabaseLoader("AutomaticAssetBundleUrlDatabase").Load());
    const auto localBundles = MakeRef<LocalBundles>();
    const auto urls =
        MakeRef<AssetIdentifierUrlGetter>(registry, cloudUrls, MakeRef<RunTime::LocalUrlGetter>(), localBundles);

    // Filled field by field below; each field is empty until its line has run.
    const auto system = MakeRef<AutomaticAssetBundlesSystem>();
    system->RequestFactory = MakeRef<RunTime::DownloadRequestFactory>(downloader, urls);
    system->ExistenceQuerier = MakeRef<ExistenceQuerier>(registry, localBundles);
    // Takes its own StreamingAssetsUrlGetter where `urls` was given a LocalUrlGetter, but shares
    // the cloud URLs, the downloader, the registry and the local bundles with the other services.
    system->SynchronousAssetBundleLoader =
        MakeRef<SynchronousAssetBundleLoader>(MakeRef<RunTime::StreamingAssetsUrlGetter>(), cloudUrls, downloader,
            registry, MakeRef<AssetBundleFileLoader>(), localBundles);
    system->UrlDatabaseRegistry = registry;
    system->AssetIdentifierUrlGetter = urls;
    return system;
}

void AutomaticAssetBundlesSystemBuilder::Describe(TypeDescription<AutomaticAssetBundlesSystemBuilder>& type)
{
    // The types and the names stand in the order of the constructor's parameters; a change there
    // has to be made here too.
    type.Is<Foundation::ISystemBuilder>().Built<AssetBundles::IAssetBundleDownloader, AutomaticAssetBundlesParameters>(
        "downloader", "parameters");
}

} // namespace KorvaneModules::AutomaticAssetBundles
