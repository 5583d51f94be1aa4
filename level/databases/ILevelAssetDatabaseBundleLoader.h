#pragma once

#include "fibers/Routine.h"
#include "level/databases/ILevelDatabaseBundle.h"
#include "level/databases/LevelAssetDatabaseInfo.h"

namespace KorvaneModules::LevelAssetFramework {

/// Holds one copy of each database: the downloaded one if it is sound, else the one that is built in.
class ILevelAssetDatabaseBundleLoader {
public:
    virtual ~ILevelAssetDatabaseBundleLoader() = default;

    /// Another copy has taken the place of the last, which is unloaded afterwards.
    virtual Event<const Ref<ILevelDatabaseBundle>&>& ReceivedNewBundle() = 0;
    virtual bool IsSynchronousLoadingBlocked() const = 0;
    virtual void BlockSynchronousLoading() = 0;
    virtual void UnblockSynchronousLoading() = 0;
    virtual bool HasBundle(const std::string& databaseId) = 0;
    /// None when there is no copy. Throws while blocked, and when the built-in one can't be loaded.
    virtual Ref<ILevelDatabaseBundle> GetBundle(const std::string& databaseId) = 0;
    /// The loader has to outlive it.
    virtual Fibers::Routine CacheBundleAsync(std::string databaseId) = 0;
    virtual bool HasBundleInCache(const std::string& databaseId) const = 0;
    /// Logs why, and goes back to the built-in copy until the next download. False when there is none.
    virtual bool RefuseDownload(const std::string& databaseId, std::string_view reason) = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
