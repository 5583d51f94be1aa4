#pragma once

#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "level/databases/BaseLevelAsset.h"
#include "level/databases/LevelAssetDatabaseInfo.h"
#include "level/databases/LevelAssetReferencesDatabase.h"

namespace Engine {
class AssetBundleWriter;
}

namespace KorvaneModules::LevelAssetFramework {

class ILevelMetaDataExtractor;
class LevelAssetDatabaseWithSources;

/// One copy of a level database, built in or downloaded. Its levels outlive it.
class LevelDatabaseBundle {
public:
    /// Throws, with the reason, unless the bundle has an index, a level, and every level that the index names.
    LevelDatabaseBundle(const ILevelAssetDatabaseInfo& info, const ManualAssetBundles::IManualAssetBundle& bundle);

    /// The copy that ships with the game. Throws when it can't be loaded.
    static Ref<LevelDatabaseBundle> LoadEmbedded(const ILevelAssetDatabaseInfo& info);
    /// The same from a file that is open already, or none.
    static Ref<LevelDatabaseBundle> OfEmbedded(const ILevelAssetDatabaseInfo& info, Ref<Engine::AssetBundle> file);
    static std::string EmbeddedPath(const ILevelAssetDatabaseInfo& info);
    /// For tools: the index and every level, each under its name.
    static Engine::AssetBundleWriter Pack(
        const LevelAssetDatabaseWithSources& sources, int revision, const ILevelMetaDataExtractor& extractor);

    const std::string& DatabaseId() const { return databaseId; }
    int NumAvailable() const { return static_cast<int>(Index().levels.levels.size()); }
    int Revision() const { return Index().revision; }
    /// Empty for the one that is built in.
    const std::string& AssetBundleName() const { return listing->Filename; }
    bool IsDownloaded() const { return !listing->Url.empty(); }
    const LevelAssetReferencesDatabase& Index() const { return *levelReferences; }

    /// Throws beyond the ends.
    Ref<ILevelAssetEntry> GetEntry(int index, std::string_view trackId) const;
    /// Whether the entry came from this copy.
    bool HasMade(const ILevelAssetEntry& entry) const;
    /// None when there is no such level. Throws, with its name, when it is damaged or unsound.
    Ref<BaseLevelAsset> LoadAsset(const ILevelAssetEntry& entry);
    void UnloadBundle();

private:
    void CheckIndex() const;

    const std::string databaseId;
    const Ref<Engine::AssetBundle> bundle;
    const Ref<AssetBundles::AssetBundleInfo> listing;
    Ref<LevelAssetReferencesDatabase> levelReferences;
    Ref<BaseLevelAsset> lastLevel; // The menus ask for the next level again and again.
};

} // namespace KorvaneModules::LevelAssetFramework
