/*
 * Separates what launchers share from what sets one store apart. BaseStoreLauncher implements the
 * interface's calls, and each store class passes its id, log category and address parts up once,
 * after which they stay const. A store that gives no review suffix gets the empty default, and its
 * review requests fall back to the game's page. NullStoreLauncher implements the interface
 * directly and needs no address.
 */
#pragma once

#include "foundation/logging/NamedLogCategory.h"
#include "runtime/constants/BuildConstant.h"
#include "runtime/stores/IStoreLauncher.h"

namespace KorvaneModules::AppStoreLauncher {

using KorvaneLogging::ILogCategory;
using LogCategory = KorvaneLogging::NamedLogCategory<"AppStoreLauncher">;

/// A store is what its addresses begin with and, for reviews, end with.
class BaseStoreLauncher : public IStoreLauncher {
public:
    void OpenCurrentStore() override;
    void OpenStoreForGameId(const std::string& customGameId) override;
    void OpenStoreForUserReview() override;

protected:
    /// The category outlives the launcher.
    BaseStoreLauncher(
        std::string gameId, const ILogCategory& logCategory, std::string urlPrefix, std::string reviewUrlSuffix = "");

private:
    // Takes what follows the prefix: a game id, with or without the review suffix.
    void OpenUrlPrefix(const std::string& urlSuffix) const;

    // The game's own id. OpenStoreForGameId uses the id that it is given instead, and this one
    // then shows up just in the warning.
    const std::string gameId;
    const ILogCategory& logCategory;
    const std::string urlPrefix;
    const std::string reviewUrlSuffix;
};

class StoreLauncherGooglePlay final : public BaseStoreLauncher {
public:
    static constexpr const char* URL_PREFIX = "market://details?id=";

    StoreLauncherGooglePlay(std::string gameId, const ILogCategory& logCategory);
};

class StoreLauncherAmazonAppstore final : public BaseStoreLauncher {
public:
    static constexpr const char* URL_PREFIX = "amzn://apps/android?p=";

    StoreLauncherAmazonAppstore(std::string gameId, const ILogCategory& logCategory);
};

class StoreLauncherIosAppstore final : public BaseStoreLauncher {
public:
    // A pattern for fmt, not a usable prefix until the constructor puts the host in place of the
    // braces. It ends in "id", so the game id has to come without these letters: "123" gives
    // "id123".
    static constexpr const char* URL_PREFIX = "itms-apps://{}/app/id";
    // Begins with a question mark because the iOS prefix has no query yet. After a prefix that
    // already has one, such as Google Play's, a suffix would need an ampersand.
    static constexpr const char* REVIEW_URL_SUFFIX = "?action=write-review";

    /// Without a host it opens nothing.
    StoreLauncherIosAppstore(std::string gameId, const ILogCategory& logCategory,
        const std::string& host = BuildConstant::OptionalSetting("APP_STORE_HOST"));
};

class StoreLauncherAppMarket final : public BaseStoreLauncher {
public:
    static constexpr const char* URL_PREFIX = "appmarket://details?id=";

    StoreLauncherAppMarket(std::string gameId, const ILogCategory& logCategory);
};

/// Where no store is known: it only logs.
class NullStoreLauncher final : public IStoreLauncher {
public:
    explicit NullStoreLauncher(const ILogCategory& logCategory);

    void OpenCurrentStore() override;
    // The id is dropped, as the log message is the same for every request.
    void OpenStoreForGameId(const std::string&) override { OpenCurrentStore(); }
    void OpenStoreForUserReview() override { OpenCurrentStore(); }

private:
    const ILogCategory& logCategory;
};

} // namespace KorvaneModules::AppStoreLauncher
