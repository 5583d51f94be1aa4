/*
 * Tells the player what a quit costs, then waits frame by frame until a button handler has written
 * a result. Initialize comes first, since its outcome and services decide what the view is told.
 * The view is filled before it is shown, so it never stands there without its message.
 */
#include "meta/levelflow/LevelPausedViewController.h"

#include "meta/mainflow/LevelConsequences.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

LevelPausedViewController::LevelPausedViewController(Ref<IViewPresenter> viewPresenter,
    Ref<IViewsInstanceFactory> viewsInstanceFactory, const ILevelConsequencesRegistry& levelConsequencesRegistry)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , levelConsequences(levelConsequencesRegistry.GetAllLevelConsequences())
{
}

void LevelPausedViewController::Initialize(
    QuitOutcome outcome, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services)
{
    quitOutcome = outcome;
    levelPlayServices = std::move(services);
}

Fibers::Routine LevelPausedViewController::ShowUntilResolved()
{
    using enum LevelPausedViewResult;

    OwnedView<ILevelPausedView> view(viewPresenter, *viewsInstanceFactory);
    TellQuitOutcome(*view);
    view.ShowInstantly();
    {
        // The inner block ends both subscriptions before the result is looked at, so a press
        // during the hide no longer changes the answer.
        const Subscription resume = view->ResumeLevelButtonClicked().Subscribe([this] { result = Resume; });
        const Subscription quit = view->QuitLevelButtonClicked().Subscribe([this] { result = QuitLevel; });
        result = WaitingPlayerInput;
        while (result == WaitingPlayerInput)
            co_yield Fibers::NextFrame;
    }
    if (result == QuitLevel) // Gone at once, it would let the level flash up before the cover.
        co_yield view.Hide();
}

void LevelPausedViewController::TellQuitOutcome(ILevelPausedView& view) const
{
    view.ShowQuitOutcome(quitOutcome);
    if (quitOutcome == QuitOutcome::LevelGoesOn)
        return;
    // A free quit gets here too: it costs no life, but other things may still be lost. The list
    // dates from construction, while relevance is asked anew at each showing, through the services
    // from Initialize.
    for (const Ref<ILevelConsequence>& consequence : levelConsequences) {
        if (consequence->IsRelevant(*levelPlayServices))
            view.SetConsequence(consequence->GetVisualToShow());
    }
}

} // namespace Client::ViewControllers
