#pragma once

#include <string>

namespace KorvaneModules::AppStoreLauncher {

/// Opens pages of the store that the game came from. The caller learns nothing of what became of it.
class IStoreLauncher {
public:
    virtual ~IStoreLauncher() = default;

    /// This game's page.
    virtual void OpenCurrentStore() = 0;
    virtual void OpenStoreForGameId(const std::string& gameId) = 0;
    /// Where the store has no page for writing a review, the game's page.
    virtual void OpenStoreForUserReview() = 0;
};

} // namespace KorvaneModules::AppStoreLauncher
