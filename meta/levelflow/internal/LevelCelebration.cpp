/*
 * Celebrates a completed level: it writes the reward into the view, swaps the music for a sound
 * effect, shows the view and waits for the continue button. The amount has to be set before the
 * routine runs, or the label reads zero.
 */
#include "meta/levelflow/internal/LevelCelebration.h"

#include "assets/localization/L.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/OwnedView.h"

namespace Client::ViewControllers {

void MainLevelCompletedView::Describe(TypeDescription<MainLevelCompletedView>& type)
{
    type.Is<CanvasView>()
        .Stored<&MainLevelCompletedView::rewardAmountLabel>("rewardAmountLabel")
        .Stored<&MainLevelCompletedView::continueButton>("continueButton")
        .Stored<&MainLevelCompletedView::soundEffect>("soundEffect");
}

LevelCelebration::LevelCelebration(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
{
}

Fibers::Routine LevelCelebration::ShowUntilResolved()
{
    OwnedView<MainLevelCompletedView> view(viewPresenter, *viewsInstanceFactory);
    view->rewardAmountLabel->SetText(L::FormatNumber(coinRewardAmount));
    Quarlow::GameAudio::StopMusic();
    Quarlow::GameAudio::PlaySound(view->soundEffect);

    bool isDone = false;
    // Subscribed before Show(), so a press while the view is still appearing isn't lost: the flag
    // is then already set and the loop below ends without waiting a frame.
    const Subscription goOn = view->continueButton->Clicked().Subscribe([&] { isDone = true; });
    co_yield view.Show();
    while (!isDone)
        co_yield Fibers::NextFrame;
}

} // namespace Client::ViewControllers
