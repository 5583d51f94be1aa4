/*
 * Declares the two sources of a level database bundle, each as an interface with one
 * implementation in a blocking and a fiber form. The sources fail differently: a download that
 * can't be opened comes back as null, while an embedded copy that can't be loaded throws. The
 * fiber forms deliver through a shared Result, which is to be read once the routine has finished.
 */
#pragma once

#include "assets/bundles/IManualAssetBundlesHandler.h"
#include "level/databases/ILevelDatabaseBundle.h"
#include "level/databases/LevelAssetDatabaseInfo.h"

namespace KorvaneModules::LevelAssetFramework {

/// The copy that was downloaded. One that is unsound is logged, and counts as none.
class ILevelDatabaseDashboardBundleGetter {
public:
    using Result = Fibers::EnumeratorResult<Ref<ILevelDatabaseBundle>>;

    virtual ~ILevelDatabaseDashboardBundleGetter() = default;

    /// In the cache, sound or not.
    virtual bool HasDashboardBundle(const ILevelAssetDatabaseInfo& info) const = 0;
    virtual Ref<ILevelDatabaseBundle> GetDashboardBundle(const ILevelAssetDatabaseInfo& info) = 0;
    // Takes both arguments as Ref by value, which keeps them alive while the routine is suspended.
    virtual Fibers::Routine GetDashboardBundleAsync(Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result) = 0;
};

class LevelDatabaseDashboardBundleGetter final : public ILevelDatabaseDashboardBundleGetter {
public:
    explicit LevelDatabaseDashboardBundleGetter(Ref<ManualAssetBundles::IManualAssetBundlesHandler> assetBundles);

    bool HasDashboardBundle(const ILevelAssetDatabaseInfo& info) const override;
    Ref<ILevelDatabaseBundle> GetDashboardBundle(const ILevelAssetDatabaseInfo& info) override;
    Fibers::Routine GetDashboardBundleAsync(Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result) override;

private:
    const Ref<ManualAssetBundles::IManualAssetBundlesHandler> assetBundles;
};

struct EmbeddedBundleResult {
    // Inside this struct the member hides the class of the same name.
    Ref<ILevelDatabaseBundle> LevelDatabaseBundle;

    // Also false for a database without an embedded copy, which is no error.
    bool IsSuccess() const { return static_cast<bool>(LevelDatabaseBundle); }
};

/// The copy that ships with the game: none for a database that has none. Throws when it can't be loaded.
class ILevelDatabaseEmbeddedBundleGetter {
public:
    using Result = Fibers::EnumeratorResult<EmbeddedBundleResult>;

    virtual ~ILevelDatabaseEmbeddedBundleGetter() = default;

    virtual Ref<ILevelDatabaseBundle> Get(const ILevelAssetDatabaseInfo& info) = 0;
    virtual Fibers::Routine GetAsync(Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result) = 0;
};

class LevelDatabaseEmbeddedBundleGetter final : public ILevelDatabaseEmbeddedBundleGetter {
public:
    Ref<ILevelDatabaseBundle> Get(const ILevelAssetDatabaseInfo& info) override;
    Fibers::Routine GetAsync(Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result) override;
};

// Used for a download that fails to open, and by LevelDatabaseBundleLoader::RefuseDownload for one
// that is rejected after it was opened.
void LogRefusedDownload(const std::string& databaseId, std::string_view reason);

} // namespace KorvaneModules::LevelAssetFramework
