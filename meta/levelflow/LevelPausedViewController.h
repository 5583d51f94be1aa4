#pragma once

#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

enum class LevelPausedViewResult { WaitingPlayerInput = 0, Resume = 1, QuitLevel = 2 };

/// Asks the player who paused a level whether to go on.
class LevelPausedViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    virtual LevelPausedViewResult Result() const = 0;
};

} // namespace Client::ViewControllers
