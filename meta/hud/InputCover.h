#pragma once

#include "meta/hud/IMainLevelsGameView.h"

namespace Client::Quarlow {

/// Keeps the player's hands off the level as long as it lives. For whatever is shown over a level: a view keeps touches
/// away, but not keys.
class InputCover {
public:
    explicit InputCover(Handle<IMainLevelsGameView> gameView)
        : view(gameView)
    {
        view->Input().Cover();
    }
    ~InputCover()
    {
        if (view)
            view->Input().Uncover();
    }
    InputCover(const InputCover&) = delete;
    InputCover& operator=(const InputCover&) = delete;

private:
    const Handle<IMainLevelsGameView> view;
};

} // namespace Client::Quarlow
