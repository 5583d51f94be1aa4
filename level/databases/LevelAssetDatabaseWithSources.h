#pragma once

#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/LevelAssetProxy.h"

#include <memory>
#include <vector>

namespace KorvaneModules::Quarlow {
class QuarlowLevel;
}

namespace KorvaneModules::LevelAssetFramework {

/// The baked levels beside the game, in order of name. Each is read when it is first asked for, then kept.
class LevelAssetDatabaseWithSources final : public ILevelAssetDatabase,
                                            public ILevelAssetLoader,
                                            public std::enable_shared_from_this<LevelAssetDatabaseWithSources> {
public:
    explicit LevelAssetDatabaseWithSources(std::string id);

    const std::string& Id() const override { return id; }
    int NumAvailable() const override { return static_cast<int>(mainLevels.size()); }
    int GetRevision() const override { return 0; }
    const std::string& GetAssetBundleName() const override { return assetBundleName; }
    bool IsLoaded() const override { return true; }
    /// There are no tracks.
    Ref<ILevelAssetProxy> Get(int index, std::string_view trackId) override;

    bool RequiresEntryReload(const ILevelAssetEntry&) const override { return false; }
    Ref<ILevelAssetEntry> ReloadEntry(const ILevelAssetEntry& entry) override;
    Ref<ILevelAsset> Load(const ILevelAssetEntry& entry) override;

private:
    struct Source {
        std::string name;
        Ref<Quarlow::QuarlowLevel> asset;
    };
    Ref<Quarlow::QuarlowLevel> GetAsset(int index);
    Ref<ILevelAssetEntry> GetEntry(int index);

    const std::string id;
    const std::string assetBundleName;
    std::vector<Source> mainLevels;
};

} // namespace KorvaneModules::LevelAssetFramework
