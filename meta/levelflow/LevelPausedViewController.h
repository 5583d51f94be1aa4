#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

enum class LevelPausedViewResult { WaitingPlayerInput = 0, Resume = 1, QuitLevel = 2 };

/// What a player who quits has to expect.
enum class QuitOutcome { CostsLife, IsFree, LevelGoesOn };

class ILevelPausedView : public virtual KorvaneModules::ViewFramework::IView {
public:
    // The buttons of these two are hidden, and nobody listens to them.
    virtual Event<>& CompleteLevelButtonClicked() = 0;
    virtual Event<>& FailLevelButtonClicked() = 0;

    virtual Event<>& ResumeLevelButtonClicked() = 0;
    virtual Event<>& QuitLevelButtonClicked() = 0;
    virtual void ShowQuitOutcome(QuitOutcome outcome) = 0;
};

/// Asks the player who paused a level whether to go on.
class LevelPausedViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    LevelPausedViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    /// Before it is shown.
    void SetQuitOutcome(QuitOutcome outcome) { quitOutcome = outcome; }
    Fibers::Routine ShowUntilResolved() override;
    LevelPausedViewResult Result() const { return result; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    QuitOutcome quitOutcome = QuitOutcome::CostsLife;
    LevelPausedViewResult result = LevelPausedViewResult::WaitingPlayerInput;
};

} // namespace Client::ViewControllers
