#pragma once

#include "level/boosters/IBoosters.h"
#include "meta/hud/IMainLevelsGameView.h"

namespace Client::Quarlow {

/// For whatever is shown over a level: as long as it lives, the player's hands don't reach the level, and boosters
/// stand still. A view alone keeps touches away, but not keys.
class LevelCover {
public:
    /// The boosters have to outlive it.
    LevelCover(Handle<IMainLevelsGameView> gameView, KorvaneModules::Quarlow::IBoosters& boosters)
        : view(gameView)
        , boosters(boosters)
    {
        view->Input().Cover();
        boosters.Pause();
    }
    ~LevelCover()
    {
        boosters.Resume();
        if (view)
            view->Input().Uncover();
    }
    LevelCover(const LevelCover&) = delete;
    LevelCover& operator=(const LevelCover&) = delete;

private:
    const Handle<IMainLevelsGameView> view;
    KorvaneModules::Quarlow::IBoosters& boosters;
};

} // namespace Client::Quarlow
