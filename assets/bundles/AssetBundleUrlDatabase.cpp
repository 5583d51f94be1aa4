/*
 * Finds the bundle file for an asset identifier, by the identifier's hash. A single database keeps
 * a stored list and builds its lookup map from it in `Initialize`. The registry puts several
 * databases behind the same interface, searches them in order, and raises an event when one is
 * added or removed.
 */
#include "assets/bundles/AssetBundleUrlDatabase.h"

#include "engine/types/TypeDescription.h"

#include <stdexcept>

namespace KorvaneModules::AutomaticAssetBundles::RunTime {

void AssetBundleDatabaseEntry::Describe(TypeDescription<AssetBundleDatabaseEntry>& type)
{
    type.Stored<&AssetBundleDatabaseEntry::AssetId>("AssetId")
        .Stored<&AssetBundleDatabaseEntry::Filename>("Filename")
        .Stored<&AssetBundleDatabaseEntry::IsLocal>("IsLocal")
        .Stored<&AssetBundleDatabaseEntry::Batch>("Batch")
        .Stored<&AssetBundleDatabaseEntry::FirstAssetName>("FirstAssetName");
}

void AssetBundleUrlDatabase::Initialize()
{
    // Makes a repeated call possible: with the old map still there, the first entry would already
    // count as a duplicate.
    assetIdToEntry.clear();
    for (const AssetBundleDatabaseEntry& entry : entries) {
        // Identifiers are told apart by hash alone, so two different ones with an equal hash also
        // end here. The message names the later entry.
        if (!assetIdToEntry.emplace(entry.AssetId, entry).second)
            throw std::invalid_argument("Another bundle has the id of " + entry.Filename);
    }
}

void AssetBundleUrlDatabase::Describe(TypeDescription<AssetBundleUrlDatabase>& type)
{
    // Only the list is stored. The map is empty after loading, and no id is known until
    // `Initialize` has run.
    type.Is<Engine::DataAsset, IAssetBundleUrlDatabase>().Stored<&AssetBundleUrlDatabase::entries>("entries");
}

// The built-in database is not initialized here, nor by the registry's own `Initialize`, which
// does nothing. It must be ready before the first lookup.
UrlDatabaseRegistry::UrlDatabaseRegistry(Ref<IAssetBundleUrlDatabase> embeddedDatabase)
    : embeddedDatabase(std::move(embeddedDatabase))
{
}

AssetBundleDatabaseEntry UrlDatabaseRegistry::GetEntry(const IAssetIdentifier& identifier) const
{
    if (const Ref<IAssetBundleUrlDatabase> database = Knowing(identifier))
        return database->GetEntry(identifier);
    throw std::out_of_range("No entry found in any database for asset ID " + identifier.Id());
}

std::vector<AssetBundleDatabaseEntry> UrlDatabaseRegistry::Entries() const
{
    OrderedMap<int32_t, AssetBundleDatabaseEntry> entriesById;
    const auto add = [&entriesById](const IAssetBundleUrlDatabase& database) {
        for (const AssetBundleDatabaseEntry& entry : database.Entries())
            entriesById.Set(entry.AssetId, entry);
    };
    // The built-in entries go in first so that registered ones replace them. If id 7 is file A
    // here and file B in a registered database, the result has B, as `GetEntry` does.
    if (embeddedDatabase)
        add(*embeddedDatabase);
    for (const auto& database : registeredDatabases)
        add(*database);

    std::vector<AssetBundleDatabaseEntry> entries;
    for (const auto& [id, entry] : entriesById)
        entries.push_back(entry);
    return entries;
}

void UrlDatabaseRegistry::RegisterDatabase(Ref<IAssetBundleUrlDatabase> database)
{
    // Comes first because it can throw on a duplicate id: the database is then not added and no
    // event is raised.
    database->Initialize();
    registeredDatabases.push_back(std::move(database));
    registeredUrlsChanged.Raise();
}

void UrlDatabaseRegistry::UnregisterDatabase(const Ref<IAssetBundleUrlDatabase>& database)
{
    // Removes every occurrence, so one call is enough for a database that was registered twice.
    // For an unknown one the list stays as it is, but the event is still raised.
    std::erase(registeredDatabases, database);
    registeredUrlsChanged.Raise();
}

Ref<IAssetBundleUrlDatabase> UrlDatabaseRegistry::Knowing(const IAssetIdentifier& identifier) const
{
    for (const auto& database : registeredDatabases) {
        if (database->IdExists(identifier))
            return database;
    }
    // Null when no database knows the identifier; `IdExists` and `GetEntry` both rely on that.
    return embeddedDatabase && embeddedDatabase->IdExists(identifier) ? embeddedDatabase : nullptr;
}

} // namespace KorvaneModules::AutomaticAssetBundles::RunTime
