#pragma once

#include "assets/bundles/AssetBundleUrlDatabase.h"

namespace KorvaneModules::AutomaticAssetBundles {

struct LocalBundlesDatabase {
    std::vector<std::string> Filenames;

    static void Describe(TypeDescription<LocalBundlesDatabase>& type);
};

class ILocalBundles {
public:
    virtual ~ILocalBundles() = default;
    /// Whether its file ships with the game.
    virtual bool IsBundleLocal(const RunTime::AssetBundleDatabaseEntry& entry) const = 0;
};

/// Those that the text "LocalBundlesDatabase" lists; without it, none.
class LocalBundles final : public ILocalBundles {
public:
    bool IsBundleLocal(const RunTime::AssetBundleDatabaseEntry& entry) const override;

private:
    mutable Ref<LocalBundlesDatabase> database; // read at the first question
};

} // namespace KorvaneModules::AutomaticAssetBundles
