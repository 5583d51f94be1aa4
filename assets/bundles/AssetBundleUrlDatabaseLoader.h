#pragma once

#include "assets/bundles/AssetBundleUrlDatabase.h"

namespace KorvaneModules::AutomaticAssetBundles::RunTime {

class IAssetBundleUrlDatabaseLoader {
public:
    virtual ~IAssetBundleUrlDatabaseLoader() = default;

    /// Only content tools can; the game just reads it.
    virtual void CreateDatabaseIfMissing() = 0;
    /// Ready for questions. Throws when there is none.
    virtual Ref<IAssetBundleUrlDatabase> Load() = 0;
};

/// Finds a database among the game's content.
class AssetBundleUrlDatabaseLoader final : public IAssetBundleUrlDatabaseLoader {
public:
    explicit AssetBundleUrlDatabaseLoader(std::string resourceName);

    void CreateDatabaseIfMissing() override;
    Ref<IAssetBundleUrlDatabase> Load() override;

private:
    const std::string resourceName;
};

} // namespace KorvaneModules::AutomaticAssetBundles::RunTime
