/*
 * Serves levels from the bundle that a loader currently holds and switches when the loader
 * announces another. Proxies get the database both as source and as loader, so they can renew an
 * entry after a switch. The getter creates one database per id and shares it.
 */
#include "level/databases/internal/LevelAssetDatabaseFromBundles.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

LevelAssetDatabaseFromBundles::LevelAssetDatabaseFromBundles(
    const ILevelAssetDatabaseInfo& info, Ref<ILevelAssetDatabaseBundleLoader> given)
    : id(info.DatabaseId())
    , loader(std::move(given))
    , bundle(loader->GetBundle(id))
    , receivedNewBundle(loader->ReceivedNewBundle().Subscribe([this](const Ref<ILevelDatabaseBundle>& received) {
        if (received->DatabaseId() == id)
            bundle = received;
    }))
{
}

Ref<ILevelAssetProxy> LevelAssetDatabaseFromBundles::Get(int index, std::string_view trackId)
{
    return MakeRef<LevelAssetProxy>(shared_from_this(), shared_from_this(), bundle->GetEntry(index, trackId));
}

Ref<ILevelAssetEntry> LevelAssetDatabaseFromBundles::ReloadEntry(const Ref<ILevelAssetEntry>& entry)
try {
    return bundle->GetEntry(entry->Index(), entry->TrackId()); // A track may go on behind the last main level.
} catch (const std::out_of_range&) {
    // Reached when the current copy is shorter than the one the entry came from: index 120 of 100
    // main levels becomes 99.
    return bundle->GetEntry(NumAvailable() - 1, entry->TrackId());
}

Ref<ILevelAsset> LevelAssetDatabaseFromBundles::Load(const ILevelAssetEntry& entry)
try {
    return bundle->LoadAsset(entry);
} catch (const std::runtime_error& error) {
    // A fault in a copy that was not downloaded is rethrown without asking the loader. For a
    // download, none is returned if the loader agrees to refuse it.
    if (!bundle->IsDownloaded() || !loader->RefuseDownload(id, error.what()))
        throw;
    return nullptr;
}

LevelAssetDatabaseGetter::LevelAssetDatabaseGetter(
    Ref<IAvailableLevelAssetDatabaseInfo> infos, Ref<ILevelAssetDatabaseBundleLoader> loader)
    : infos(std::move(infos))
    , loader(std::move(loader))
{
}

Ref<ILevelAssetDatabase> LevelAssetDatabaseGetter::Get(std::string_view databaseId)
{
    const std::string id(databaseId);
    const Ref<ILevelAssetDatabaseInfo> info = infos->GetDatabaseInfo(id);
    if (!info)
        throw std::invalid_argument("No level database found with id: " + id);
    // Reusing the database keeps a single subscription per id. Unknown ids have thrown before this
    // and leave no entry.
    if (!cache.contains(id))
        cache.emplace(id, MakeRef<LevelAssetDatabaseFromBundles>(*info, loader));
    return cache.at(id);
}

} // namespace KorvaneModules::LevelAssetFramework
