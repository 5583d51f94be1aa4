/*
 * Loads tags databases from one resources folder and caches them by id. The two blocking methods
 * read the whole folder when needed, while the async one loads a single asset by its name. All
 * three answer from the same cache.
 */
#include "assets/loading/ResourcesTagsDatabaseLoader.h"

#include "engine/resources/AssetLoad.h"

#include <stdexcept>

namespace KorvaneModules::AssetTags {

ResourcesTagsDatabaseLoader::ResourcesTagsDatabaseLoader(std::string resourcesFolderPath)
    : resourcesFolderPath(std::move(resourcesFolderPath))
{
}

std::vector<Ref<ITagsDatabase>> ResourcesTagsDatabaseLoader::LoadAllDatabases()
{
    // A cache with entries doesn't prove that the folder was read, since the async method adds
    // single databases. Hence the flag.
    if (!triedToLoadAllDatabases) {
        LoadFolder();
        // Set only after the load, so a call that threw is tried again next time.
        triedToLoadAllDatabases = true;
    }
    std::vector<Ref<ITagsDatabase>> all;
    for (const auto& [id, database] : databaseCache)
        all.push_back(database);
    return all;
}

Ref<ITagsDatabase> ResourcesTagsDatabaseLoader::LoadDatabase(const std::string& databaseId)
{
    // A miss reads the whole folder, so other databases found there are cached as well.
    if (!databaseCache.Contains(databaseId))
        LoadFolder();
    if (!databaseCache.Contains(databaseId))
        throw std::runtime_error("Unable to load TagsDatabase assewith id: " + databaseId);
    return databaseCache.At(databaseId);
}

Fibers::Routine ResourcesTagsDatabaseLoader::LoadDatabaseAsync(
    std::string databaseId, std::string assetName, Ref<Fibers::EnumeratorResult<Ref<ITagsDatabase>>> result)
{
    if (!databaseCache.Contains(databaseId)) {
        const std::string path = resourcesFolderPath + "/" + assetName;
        const auto load = Engine::AssetLoad<TagsDatabase>::Start(path);
        co_yield load;

        const Ref<TagsDatabase> database = load->Result();
        if (!database)
            throw std::runtime_error("Unable to load a TagsDatabase asset from type at resource path: " + path);
        // Checked before caching, so an asset with another id is never stored under the requested
        // one.
        if (!TagsUtility::IsEqual(database->Id(), databaseId))
            throw std::runtime_error(
                "The database id " + databaseId + " does not match the asset id " + database->Id());
        // Another caller may have added this id during the wait. The entry already there then
        // stays, and the result below is taken from the cache.
        databaseCache.TryAdd(databaseId, database);
    }
    result->value = databaseCache.At(databaseId);
}

void ResourcesTagsDatabaseLoader::LoadFolder()
{
    const std::vector<Ref<TagsDatabase>> databases = Engine::Resources::LoadAll<TagsDatabase>(resourcesFolderPath);
    if (databases.empty()) {
        throw std::runtime_error(
            "Unable to load any TagsDatabase asset from type at resource path: " + resourcesFolderPath);
    }
    for (const Ref<TagsDatabase>& database : databases)
        databaseCache.TryAdd(database->Id(), database);
}

} // namespace KorvaneModules::AssetTags
