#pragma once

#include "meta/levelflow/ILevelTransitionView.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/OwnedView.h"

#include <memory>

namespace Client::ViewControllers {

enum class LevelTransitionType { In = 0, Out = 1 };

/// Runs the cover of a level. After `In` it stays on the screen as long as the controller lives; `Out` takes it away.
class LevelTransitionViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    LevelTransitionViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    void SetupNextTransition(LevelTransitionType type, LevelTransition next);
    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    std::shared_ptr<OwnedView<ILevelTransitionView>> view; // while the screen is covered
    LevelTransitionType transitionType = LevelTransitionType::In;
    LevelTransition transition = LevelTransition::Logo;
};

} // namespace Client::ViewControllers
