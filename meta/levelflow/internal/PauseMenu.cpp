#include "meta/levelflow/internal/PauseMenu.h"

#include "engine/core/TypeDescription.h"
#include "engine/ui/Button.h"
#include "meta/levelflow/internal/OwnedView.h"

namespace Client::ViewControllers {

void LevelPausedView::Describe(TypeDescription<LevelPausedView>& type)
{
    type.Is<CanvasView>()
        .Stored<&LevelPausedView::resumeLevelButton>("resumeLevelButton")
        .Stored<&LevelPausedView::quitLevelButton>("quitLevelButton");
}

PauseMenu::PauseMenu(Ref<IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine PauseMenu::ShowUntilResolved()
{
    using enum LevelPausedViewResult;

    OwnedView<LevelPausedView> view(viewPresenter);
    view.ShowInstantly();
    result = WaitingPlayerInput;
    const Subscription resume = view->resumeLevelButton->Clicked().Subscribe([this] { result = Resume; });
    const Subscription quit = view->quitLevelButton->Clicked().Subscribe([this] { result = QuitLevel; });
    while (result == WaitingPlayerInput)
        co_yield Fibers::NextFrame;
}

} // namespace Client::ViewControllers
