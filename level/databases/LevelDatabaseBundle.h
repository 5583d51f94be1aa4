#pragma once

#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "level/databases/ILevelDatabaseBundle.h"
#include "level/databases/LevelAssetDatabaseInfo.h"
#include "level/databases/LevelAssetReferencesDatabase.h"

namespace Engine {
class AssetBundleWriter;
}

namespace KorvaneModules::LevelAssetFramework {

class ILevelMetaDataExtractor;
class LevelAssetDatabaseWithSources;

/// An index, and the levels that it names, in one bundle.
class LevelDatabaseBundle final : public ILevelDatabaseBundle {
public:
    /// Throws, with the reason, unless the bundle has an index, a level, and every level that the index names.
    LevelDatabaseBundle(const ILevelAssetDatabaseInfo& info, const ManualAssetBundles::IManualAssetBundle& bundle);

    /// The copy that ships with the game. Throws when it can't be loaded.
    static Ref<LevelDatabaseBundle> LoadEmbedded(const ILevelAssetDatabaseInfo& info);
    /// The same, for a caller who has opened the file already. Throws when `file` is none.
    static Ref<LevelDatabaseBundle> OfEmbedded(const ILevelAssetDatabaseInfo& info, Ref<Engine::AssetBundle> file);
    static std::string EmbeddedPath(const ILevelAssetDatabaseInfo& info);
    /// For tools: the index and every level, each under its name.
    static Engine::AssetBundleWriter Pack(
        const LevelAssetDatabaseWithSources& sources, int revision, const ILevelMetaDataExtractor& extractor);

    /// For tools.
    const LevelAssetReferencesDatabase& Index() const { return *levelReferences; }

    const std::string& DatabaseId() const override { return databaseId; }
    int NumAvailable() const override { return static_cast<int>(Index().levels.levels.size()); }
    int Revision() const override { return Index().revision; }
    const std::string& AssetBundleName() const override { return listing->Filename; }
    bool IsDownloaded() const override { return !listing->Url.empty(); }
    Ref<ILevelAssetEntry> GetEntry(int index, std::string_view trackId) const override;
    bool HasMade(const ILevelAssetEntry& entry) const override;
    Ref<BaseLevelAsset> LoadAsset(const ILevelAssetEntry& entry) override;
    void UnloadBundle() override;

protected:
    Ref<LevelAssetDatabaseMetaData> MetaData() const override { return Index().metaData; }

private:
    void CheckIndex() const;

    const std::string databaseId;
    const Ref<Engine::AssetBundle> bundle;
    const Ref<AssetBundles::AssetBundleInfo> listing;
    Ref<LevelAssetReferencesDatabase> levelReferences;
    Ref<BaseLevelAsset> lastLevel; // The menus ask for the next level again and again.
};

} // namespace KorvaneModules::LevelAssetFramework
