#pragma once

#include "level/databases/BaseLevelAsset.h"
#include "level/databases/LevelAssetProxy.h"

#include <string>
#include <string_view>

namespace KorvaneModules::LevelAssetFramework {

/// One copy of a level database, built in or downloaded. Its levels outlive it.
class ILevelDatabaseBundle {
public:
    virtual ~ILevelDatabaseBundle() = default;

    virtual const std::string& DatabaseId() const = 0;
    virtual int NumAvailable() const = 0;
    virtual int Revision() const = 0;
    /// Empty for the one that is built in.
    virtual const std::string& AssetBundleName() const = 0;
    virtual bool IsDownloaded() const = 0;

    /// Throws beyond the ends.
    virtual Ref<ILevelAssetEntry> GetEntry(int index, std::string_view trackId) const = 0;
    /// Whether the entry came from this copy.
    virtual bool HasMade(const ILevelAssetEntry& entry) const = 0;
    /// None when there is no such level. Throws, with its name, when it is damaged or unsound.
    virtual Ref<BaseLevelAsset> LoadAsset(const ILevelAssetEntry& entry) = 0;
    /// What the game has stored about the database, or none. Throws when that is of another class than T.
    template <class T> Ref<T> GetMetaData() const { return CastOrThrow<T>(MetaData()); }
    virtual void UnloadBundle() = 0;

protected:
    virtual Ref<LevelAssetDatabaseMetaData> MetaData() const = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
