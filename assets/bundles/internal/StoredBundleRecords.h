/*
 * Declares the stored state of the bundle list and of the remembered bundles, each with a class
 * that loads it once and holds it. They differ in who saves: PersistableStateCache hands out its
 * object for callers to change and waits for Save, while RememberedAssetBundles hides its state
 * and saves within each changing method.
 */
#pragma once

#include "assets/bundles/IAvailableAssetBundleHandler.h"
#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::ManualAssetBundles {

/// The list that came last.
struct PersistableState {
    IAvailableAssetBundleHandler::BundlesByName AvailableAssetBundles;
    int32_t AvailableAssetBundlesVersion = 0;
    /// The game's version code at the last start.
    int32_t LastSeenBundleVersion = 0;

    static void Describe(TypeDescription<PersistableState>& type);
};

struct RememberedAssetBundlesState {
    IAvailableAssetBundleHandler::BundlesByName bundles;

    static void Describe(TypeDescription<RememberedAssetBundlesState>& type);
};

class IPersistableStateHandler {
public:
    virtual ~IPersistableStateHandler() = default;

    // Gives the shared object itself, not a copy. Changes are seen by other holders at once, but
    // last beyond the run only after Save.
    virtual PersistableState& Get() const = 0;
    virtual void Save() = 0;
};

/// Loads the list once, and keeps that one object.
class PersistableStateCache final : public IPersistableStateHandler {
public:
    PersistableStateCache();

    PersistableState& Get() const override { return *state; }
    void Save() override { storage.Save(*state); }

private:
    // Has to stand before the state, whose initializer loads from it.
    KorvanePrefs::LocalStorageJSONObject<PersistableState> storage;
    const Ref<PersistableState> state;
};

class RememberedAssetBundles final : public IRememberedAssetBundles {
public:
    RememberedAssetBundles();

    // Null when nothing is remembered under the name.
    Ref<AssetBundleInfo> GetAssetBundleInfo(const std::string& name) const override;
    void StoreAssetBundleInfo(const std::string& name, Ref<AssetBundleInfo> info) override;
    void ClearAssetBundleInfo(const std::string& name) override;
    std::vector<std::string> GetRememberedAssetBundleIds() const override;
    void ClearAll() override;

private:
    // Declared first here too, because the state is loaded through it.
    KorvanePrefs::LocalStorageJSONObject<RememberedAssetBundlesState> storage;
    const Ref<RememberedAssetBundlesState> state;
};

} // namespace KorvaneModules::ManualAssetBundles
