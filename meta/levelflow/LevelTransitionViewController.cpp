/*
 * Plays the cover of a level in separate runs of one routine. A run with In leaves the view in the
 * member, where the later run with Out finds it, plays it away and lets go of it.
 * SetupNextTransition chooses direction and look before each run.
 */
#include "meta/levelflow/LevelTransitionViewController.h"

namespace Client::ViewControllers {

LevelTransitionViewController::LevelTransitionViewController(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

void LevelTransitionViewController::SetupNextTransition(LevelTransitionType type, LevelTransition next)
{
    transitionType = type;
    transition = next;
}

Fibers::Routine LevelTransitionViewController::ShowUntilResolved()
{
    // A second In reuses the cover that stands. An Out without one makes it first, so that there
    // is something to play away.
    if (!view) {
        view = std::make_shared<OwnedView<ILevelTransitionView>>(viewPresenter, *viewsInstanceFactory);
        view->ShowInstantly();
    }
    const auto cover = view;
    if (transitionType == LevelTransitionType::In) {
        co_yield (*cover)->TransitionIn(transition);
    } else {
        view = nullptr; // From here on it is this routine's: ended early, it takes it along.
        co_yield (*cover)->TransitionOut(transition);
    }
}

} // namespace Client::ViewControllers
