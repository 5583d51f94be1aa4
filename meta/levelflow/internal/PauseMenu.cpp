/*
 * Runs the pause menu from its appearance to the player's choice. The routine builds the view,
 * tells it what quitting would mean, and polls `result`, which the two button callbacks write and
 * the caller reads afterwards.
 */
#include "meta/levelflow/internal/PauseMenu.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

void LevelPausedView::ShowQuitOutcome(QuitOutcome outcome)
{
    // Each note is set on every call, so one left over from an earlier outcome goes off: `IsFree`
    // turns the second on and the other two off.
    costsLifeNote->SetActive(outcome == QuitOutcome::CostsLife);
    isFreeNote->SetActive(outcome == QuitOutcome::IsFree);
    levelGoesOnNote->SetActive(outcome == QuitOutcome::LevelGoesOn);
}

void LevelPausedView::Describe(TypeDescription<LevelPausedView>& type)
{
    type.Is<CanvasView>()
        .Stored<&LevelPausedView::resumeLevelButton>("resumeLevelButton")
        .Stored<&LevelPausedView::quitLevelButton>("quitLevelButton")
        .Stored<&LevelPausedView::costsLifeNote>("costsLifeNote")
        .Stored<&LevelPausedView::isFreeNote>("isFreeNote")
        .Stored<&LevelPausedView::levelGoesOnNote>("levelGoesOnNote");
}

PauseMenu::PauseMenu(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

Fibers::Routine PauseMenu::ShowUntilResolved()
{
    using enum LevelPausedViewResult;

    OwnedView<LevelPausedView> view(viewPresenter, *viewsInstanceFactory);
    view->ShowQuitOutcome(quitOutcome);
    // The choice from the last pause is still there and would end the loop before the player has
    // tapped.
    result = WaitingPlayerInput;
    {
        // Subscribed before the view is shown, so a tap while it appears counts and the loop is
        // skipped. The block ends both subscriptions before the view is hidden, so a late tap on
        // resume can't overturn a quit.
        const Subscription resume = view->resumeLevelButton->Clicked().Subscribe([this] { result = Resume; });
        const Subscription quit = view->quitLevelButton->Clicked().Subscribe([this] { result = QuitLevel; });
        co_yield view.Show();
        while (result == WaitingPlayerInput)
            co_yield Fibers::NextFrame;
    }
    if (result == QuitLevel) // Gone at once, it would let the level flash up before the cover.
        co_yield view.Hide();
}

} // namespace Client::ViewControllers
