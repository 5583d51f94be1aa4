/*
 * Opens level databases from two sources: the downloaded bundle and the copy that ships with the
 * game. Both download paths, blocking and fiber, end in OpenDownload, which turns a
 * std::runtime_error into a warning and a null bundle, so a refused download looks to the caller
 * like a missing one. The embedded paths catch nothing, and their errors reach the caller.
 */
#include "level/databases/internal/LevelDatabaseBundleGetters.h"

#include "engine/core/Log.h"
#include "engine/core/Workers.h"
#include "engine/resources/AssetBundle.h"
#include "level/databases/LevelDatabaseBundle.h"

#include <stdexcept>

namespace KorvaneModules::LevelAssetFramework {

namespace {

// The function-level try also covers the construction of LevelDatabaseBundle. Exceptions not
// derived from std::runtime_error pass through.
Ref<ILevelDatabaseBundle> OpenDownload(
    const ILevelAssetDatabaseInfo& info, const Ref<ManualAssetBundles::IManualAssetBundle>& download)
try {
    return download && download->EngineBundle() ? MakeRef<LevelDatabaseBundle>(info, *download) : nullptr;
} catch (const std::runtime_error& error) {
    LogRefusedDownload(info.DatabaseId(), error.what());
    return nullptr;
}

} // namespace

LevelDatabaseDashboardBundleGetter::LevelDatabaseDashboardBundleGetter(
    Ref<ManualAssetBundles::IManualAssetBundlesHandler> assetBundles)
    : assetBundles(std::move(assetBundles))
{
}

bool LevelDatabaseDashboardBundleGetter::HasDashboardBundle(const ILevelAssetDatabaseInfo& info) const
{
    return static_cast<bool>(assetBundles->GetCachedAssetBundleInfo(info.GetDashboardName()));
}

Ref<ILevelDatabaseBundle> LevelDatabaseDashboardBundleGetter::GetDashboardBundle(const ILevelAssetDatabaseInfo& info)
{
    return OpenDownload(info, assetBundles->GetAssetBundle(info.GetDashboardName()));
}

Fibers::Routine LevelDatabaseDashboardBundleGetter::GetDashboardBundleAsync(
    Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result)
{
    // Shared with the handler's routine, which delivers into it while this one is suspended, so it
    // is read after the co_yield and not before.
    const auto download = MakeRef<Fibers::EnumeratorResult<ManualAssetBundles::ManualAssetBundleResult>>();
    co_yield assetBundles->GetAssetBundleAsync(info->GetDashboardName(), download);
    result->value = OpenDownload(*info, download->value.ManualAssetBundle);
}

Ref<ILevelDatabaseBundle> LevelDatabaseEmbeddedBundleGetter::Get(const ILevelAssetDatabaseInfo& info)
{
    return info.HasEmbeddedBundle() ? LevelDatabaseBundle::LoadEmbedded(info) : nullptr;
}

Fibers::Routine LevelDatabaseEmbeddedBundleGetter::GetAsync(Ref<ILevelAssetDatabaseInfo> info, Ref<Result> result)
{
    // Cleared first, so that the early return leaves IsSuccess false even when the caller passes
    // in a result that was used before.
    result->value = {};
    if (!info->HasEmbeddedBundle())
        co_return;
    const auto file = Engine::AssetBundle::LoadFromFileAsync(LevelDatabaseBundle::EmbeddedPath(*info));
    co_yield file;
    result->value = {LevelDatabaseBundle::OfEmbedded(*info, file->Get())};
}

void LogRefusedDownload(const std::string& databaseId, std::string_view reason)
{
    Engine::Log::Warning("The downloaded levels \"{}\" are refused: {}", databaseId, reason);
}

} // namespace KorvaneModules::LevelAssetFramework
