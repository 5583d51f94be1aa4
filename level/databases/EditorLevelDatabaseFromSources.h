/*
 * Puts a source database behind the interfaces for databases and loaders, in one object. The
 * sources are at hand from the start, so it counts as loaded at once, names no bundle and asks for
 * no reload of entries. Metadata and id are settled at construction, while the number of levels
 * and their entries are asked from the source at each call.
 */
#pragma once

#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/LevelAssetProxy.h"

#include <memory>

namespace KorvaneModules::LevelAssetFramework {

class ILevelMetaDataExtractor;
class LevelAssetDatabaseWithSources;

/// Serves the levels of a source database as they are. Has to be held by a `Ref`, which its proxies share.
class EditorLevelDatabaseFromSources final : public ILevelAssetDatabase,
                                             public ILevelAssetLoader,
                                             public std::enable_shared_from_this<EditorLevelDatabaseFromSources> {
public:
    EditorLevelDatabaseFromSources(
        Ref<LevelAssetDatabaseWithSources> database, Ref<ILevelMetaDataExtractor> metaDataExtractor);

    /// For editing tools.
    const Ref<LevelAssetDatabaseWithSources>& Database() const { return database; }

    const std::string& Id() const override { return id; }
    int NumAvailable() const override;
    // Constant, so changes in the sources do not show up as a new revision.
    int GetRevision() const override { return 0; }
    const std::string& GetAssetBundleName() const override { return noBundle; }
    bool IsLoaded() const override { return true; }
    Ref<ILevelAssetProxy> Get(int index, std::string_view trackId) override;

    bool RequiresEntryReload(const ILevelAssetEntry&) const override { return false; }
    Ref<ILevelAssetEntry> ReloadEntry(const Ref<ILevelAssetEntry>& entry) override { return entry; }
    Ref<ILevelAsset> Load(const ILevelAssetEntry& entry) override;

protected:
    Ref<LevelAssetDatabaseMetaData> MetaData() const override { return databaseMetaData; }

private:
    // Has to stay declared before the metadata and the id, which are initialised from it; members
    // are initialised in the order of declaration.
    const Ref<LevelAssetDatabaseWithSources> database;
    const Ref<ILevelMetaDataExtractor> metaDataExtractor;
    // The baked metadata if there was some at construction, else a new instance from the
    // extractor.
    const Ref<LevelAssetDatabaseMetaData> databaseMetaData;
    const std::string id;
    // Stays empty, and exists so that `GetAssetBundleName` has a string to refer to.
    const std::string noBundle;
};

} // namespace KorvaneModules::LevelAssetFramework
