#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

class ILevelCompletedView : public virtual KorvaneModules::ViewFramework::IView {
public:
    /// Stops the music. Ends by itself, or with a press anywhere that isn't hasty.
    virtual Fibers::Routine WaitForVisualCelebration(int reward) = 0;
};

/// Celebrates a won level.
class LevelCompletedViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    LevelCompletedViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    /// Before it is shown. The coins are only shown here; they have been paid already.
    void SetVisualCoinRewardAmount(int amount) { coinRewardAmount = amount; }
    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    int coinRewardAmount = 0;
};

} // namespace Client::ViewControllers
