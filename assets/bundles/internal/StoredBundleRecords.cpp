/*
 * Keeps two records in the player preferences as JSON: the last list of bundles, and the info of
 * each bundle last served. Both are loaded in the constructor and then answered from memory.
 * Changes to the remembered bundles are written at once, as one whole map.
 */
#include "assets/bundles/internal/StoredBundleRecords.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::ManualAssetBundles {

void PersistableState::Describe(TypeDescription<PersistableState>& type)
{
    // These strings are the keys of the saved JSON, so a changed one no longer matches what was
    // saved before.
    type.Json<&PersistableState::AvailableAssetBundles>("AvailableAssetBundles")
        .Json<&PersistableState::AvailableAssetBundlesVersion>("AvailableAssetBundlesVersion")
        .Json<&PersistableState::LastSeenBundleVersion>("LastSeenBundleVersion");
}

void RememberedAssetBundlesState::Describe(TypeDescription<RememberedAssetBundlesState>& type)
{
    type.Json<&RememberedAssetBundlesState::bundles>("bundles");
}

PersistableStateCache::PersistableStateCache()
    : storage(MakeRef<KorvanePrefs::PlayerPrefsSignedString>("AssetBundleManager", "PersistedState"))
    , state(storage.Load())
{
}

RememberedAssetBundles::RememberedAssetBundles()
    : storage(MakeRef<KorvanePrefs::PlayerPrefsUnsignedString>("ManagedAssetBundles", "CachedAssetBundlesState"))
    , state(storage.Load())
{
}

Ref<AssetBundleInfo> RememberedAssetBundles::GetAssetBundleInfo(const std::string& name) const
{
    // Find gives a pointer to the entry, or null for an unknown name.
    const Ref<AssetBundleInfo>* const info = state->bundles.Find(name);
    return info ? *info : nullptr;
}

void RememberedAssetBundles::StoreAssetBundleInfo(const std::string& name, Ref<AssetBundleInfo> info)
{
    state->bundles.Set(name, std::move(info));
    storage.Save(*state);
}

void RememberedAssetBundles::ClearAssetBundleInfo(const std::string& name)
{
    // Saves even if the name had no entry.
    state->bundles.Remove(name);
    storage.Save(*state);
}

std::vector<std::string> RememberedAssetBundles::GetRememberedAssetBundleIds() const
{
    // A copy of the names, so a caller may clear entries while it walks through them.
    std::vector<std::string> names;
    for (const auto& [name, info] : state->bundles)
        names.push_back(name);
    return names;
}

void RememberedAssetBundles::ClearAll()
{
    state->bundles.Clear();
    storage.Save(*state);
}

} // namespace KorvaneModules::ManualAssetBundles
