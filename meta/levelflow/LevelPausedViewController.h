#pragma once

#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

enum class LevelPausedViewResult { WaitingPlayerInput = 0, Resume = 1, QuitLevel = 2 };

/// What a player who quits has to expect.
enum class QuitOutcome { CostsLife, IsFree, LevelGoesOn };

/// Asks the player who paused a level whether to go on.
class LevelPausedViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    /// Before it is shown; `CostsLife` unless set.
    virtual void SetQuitOutcome(QuitOutcome outcome) = 0;
    virtual LevelPausedViewResult Result() const = 0;
};

} // namespace Client::ViewControllers
