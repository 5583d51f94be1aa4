#include "meta/levelflow/LevelPausedViewController.h"

#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

LevelPausedViewController::LevelPausedViewController(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

Fibers::Routine LevelPausedViewController::ShowUntilResolved()
{
    using enum LevelPausedViewResult;

    OwnedView<ILevelPausedView> view(viewPresenter, *viewsInstanceFactory);
    view->ShowQuitOutcome(quitOutcome);
    view.ShowInstantly();
    {
        const Subscription resume = view->ResumeLevelButtonClicked().Subscribe([this] { result = Resume; });
        const Subscription quit = view->QuitLevelButtonClicked().Subscribe([this] { result = QuitLevel; });
        result = WaitingPlayerInput;
        while (result == WaitingPlayerInput)
            co_yield Fibers::NextFrame;
    }
    if (result == QuitLevel) // Gone at once, it would let the level flash up before the cover.
        co_yield view.Hide();
}

} // namespace Client::ViewControllers
