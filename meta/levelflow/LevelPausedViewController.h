#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {
class ILevelConsequence;
class ILevelConsequencesRegistry;
} // namespace Client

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
    /// Shows something else that a quit costs, beside those shown before. The object is the view's from now on.
    virtual void SetConsequence(SceneObject& visual) = 0;
};

/// Asks the player who paused a level whether to go on, and tells all that a quit costs.
class LevelPausedViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    LevelPausedViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
        const ILevelConsequencesRegistry& levelConsequencesRegistry);

    /// Before it is shown.
    void Initialize(QuitOutcome outcome, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services);
    Fibers::Routine ShowUntilResolved() override;
    LevelPausedViewResult Result() const { return result; }

private:
    void TellQuitOutcome(ILevelPausedView& view) const;

    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const std::vector<Ref<ILevelConsequence>> levelConsequences;
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    QuitOutcome quitOutcome = QuitOutcome::CostsLife;
    LevelPausedViewResult result = LevelPausedViewResult::WaitingPlayerInput;
};

} // namespace Client::ViewControllers
