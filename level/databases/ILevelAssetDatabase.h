#pragma once

#include "level/databases/LevelAssetProxy.h"

#include <string>
#include <string_view>

namespace KorvaneModules::LevelAssetFramework {

/// A sequence of levels, which may be replaced by a newer one while the game runs.
class ILevelAssetDatabase {
public:
    virtual ~ILevelAssetDatabase() = default;

    virtual const std::string& Id() const = 0;
    virtual int NumAvailable() const = 0;
    virtual int GetRevision() const = 0;
    /// Empty unless it was downloaded.
    virtual const std::string& GetAssetBundleName() const = 0;
    virtual bool IsLoaded() const = 0;
    /// The track may have another level at that index; without one the main levels count. Throws past their end.
    virtual Ref<ILevelAssetProxy> Get(int index, std::string_view trackId) = 0;

    /// What the game has stored about the database, or none. Throws when that is of another class than T.
    template <class T> Ref<T> GetMetaData() const { return CastOrThrow<T>(MetaData()); }

protected:
    virtual Ref<LevelAssetDatabaseMetaData> MetaData() const = 0;
};

class ILevelAssetDatabaseGetter {
public:
    virtual ~ILevelAssetDatabaseGetter() = default;
    /// Always the same object for an id. Throws for an unknown one.
    virtual Ref<ILevelAssetDatabase> Get(std::string_view databaseId) = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
