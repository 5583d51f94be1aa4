/*
 * Opens store pages by joining a store's prefix, a game id and, for reviews, a suffix. The public
 * calls of BaseStoreLauncher all end in OpenUrlPrefix, which checks the prefix and passes the
 * whole address to URLHelper. The store classes merely hand their constants to the base
 * constructor, so they differ in data and not in behaviour. NullStoreLauncher stands apart and
 * writes to the log instead.
 */
#include "runtime/stores/StoreLaunchers.h"

#include "foundation/logging/Log.h"
#include "runtime/tools/URLHelper.h"

#include <fmt/format.h>

namespace KorvaneModules::AppStoreLauncher {

using KorvaneLogging::Log;

BaseStoreLauncher::BaseStoreLauncher(
    std::string gameId, const ILogCategory& logCategory, std::string urlPrefix, std::string reviewUrlSuffix)
    : gameId(std::move(gameId))
    , logCategory(logCategory)
    , urlPrefix(std::move(urlPrefix))
    , reviewUrlSuffix(std::move(reviewUrlSuffix))
{
}

void BaseStoreLauncher::OpenCurrentStore()
{
    OpenUrlPrefix(gameId);
}

void BaseStoreLauncher::OpenStoreForGameId(const std::string& customGameId)
{
    OpenUrlPrefix(customGameId);
}

void BaseStoreLauncher::OpenStoreForUserReview()
{
    // A missing suffix is no reason to stop: after the warning, the empty suffix adds nothing and
    // the call opens the same page as OpenCurrentStore.
    if (reviewUrlSuffix.empty()) {
        Log::Warning(logCategory, [] {
            return std::string("Can not open store page for review do to missing reviewUrlSuffix parameter. "
                               "Opening store page instead");
        });
    }
    // For the iOS store, the id "123" becomes "123?action=write-review" here, and OpenUrlPrefix
    // puts the prefix before it.
    OpenUrlPrefix(gameId + reviewUrlSuffix);
}

void BaseStoreLauncher::OpenUrlPrefix(const std::string& urlSuffix) const
{
    // Without a prefix the address would be a bare id that names no store, so the call ends with a
    // warning.
    if (urlPrefix.empty()) {
        Log::Warning(logCategory, [&] {
            return fmt::format("Can not launch store page for game {} due to missing url path: {}", gameId, urlSuffix);
        });
        return;
    }
    URLHelper::OpenURL(urlPrefix + urlSuffix);
}

StoreLauncherGooglePlay::StoreLauncherGooglePlay(std::string gameId, const ILogCategory& logCategory)
    : BaseStoreLauncher(std::move(gameId), logCategory, URL_PREFIX)
{
}

StoreLauncherAmazonAppstore::StoreLauncherAmazonAppstore(std::string gameId, const ILogCategory& logCategory)
    : BaseStoreLauncher(std::move(gameId), logCategory, URL_PREFIX)
{
}

// An empty host must give an empty prefix, as that is what OpenUrlPrefix checks for. Formatting
// the pattern with an empty host would give text that passes the check and leads nowhere.
StoreLauncherIosAppstore::StoreLauncherIosAppstore(
    std::string gameId, const ILogCategory& logCategory, const std::string& host)
    : BaseStoreLauncher(
          std::move(gameId), logCategory, host.empty() ? "" : fmt::format(URL_PREFIX, host), REVIEW_URL_SUFFIX)
{
}

StoreLauncherAppMarket::StoreLauncherAppMarket(std::string gameId, const ILogCategory& logCategory)
    : BaseStoreLauncher(std::move(gameId), logCategory, URL_PREFIX)
{
}

NullStoreLauncher::NullStoreLauncher(const ILogCategory& logCategory)
    : logCategory(logCategory)
{
}

void NullStoreLauncher::OpenCurrentStore()
{
    Log::Info(logCategory, [] {
        return std::string("No store was launched, since no store launcher was available for the current application.");
    });
}

} // namespace KorvaneModules::AppStoreLauncher
