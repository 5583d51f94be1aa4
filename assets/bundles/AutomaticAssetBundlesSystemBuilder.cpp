#include "assets/bundles/AutomaticAssetBundlesSystemBuilder.h"

#include "assets/bundles/internal/AutomaticBundles.h"
#include "engine/resources/Resources.h"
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
    const auto builtIn = Engine::Resources::Load<RunTime::AssetBundleUrlDatabase>("AutomaticAssetBundleUrlDatabase");
    if (!builtIn)
        throw std::runtime_error("AssetBundleUrlDatabase could not be created");
    builtIn->Initialize();
    const auto registry = MakeRef<RunTime::UrlDatabaseRegistry>(builtIn);
    const auto bundles = MakeRef<AutomaticBundles>(downloader, registry, *parameters);

    const auto system = MakeRef<AutomaticAssetBundlesSystem>();
    system->RequestFactory = bundles;
    system->ExistenceQuerier = bundles;
    system->SynchronousAssetBundleLoader = bundles;
    system->UrlDatabaseRegistry = registry;
    system->AssetIdentifierUrlGetter = bundles;
    return system;
}

void AutomaticAssetBundlesSystemBuilder::Describe(TypeDescription<AutomaticAssetBundlesSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<AssetBundles::IAssetBundleDownloader, AutomaticAssetBundlesParameters>(
        "downloader", "parameters");
}

} // namespace KorvaneModules::AutomaticAssetBundles
