/*
 * Fetches the URL database from the engine's resources by name and initializes it before handing
 * it out, so a caller of Load never gets one that is merely loaded.
 */
#include "assets/bundles/AssetBundleUrlDatabaseLoader.h"

#include "engine/resources/Resources.h"

#include <stdexcept>

namespace KorvaneModules::AutomaticAssetBundles::RunTime {

AssetBundleUrlDatabaseLoader::AssetBundleUrlDatabaseLoader(std::string resourceName)
    : resourceName(std::move(resourceName))
{
}

void AssetBundleUrlDatabaseLoader::CreateDatabaseIfMissing()
{
    Engine::Resources::Load<AssetBundleUrlDatabase>(resourceName);
}

Ref<IAssetBundleUrlDatabase> AssetBundleUrlDatabaseLoader::Load()
{
    const auto database = Engine::Resources::Load<AssetBundleUrlDatabase>(resourceName);
    // Tested before Initialize, which would otherwise be called through an empty reference.
    if (!database)
        throw std::runtime_error("AssetBundleUrlDatabase could not be created");
    database->Initialize();
    return database;
}

} // namespace KorvaneModules::AutomaticAssetBundles::RunTime
