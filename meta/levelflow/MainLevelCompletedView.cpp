#include "meta/levelflow/MainLevelCompletedView.h"

#include "assets/localization/L.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/input/Input.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"
#include "presentation/elements/PlayableDirectorExtensions.h"

namespace Client::ViewControllers {

Fibers::Routine MainLevelCompletedView::WaitForVisualCelebration(int reward)
{
    Quarlow::GameAudio::StopMusic();
    Quarlow::GameAudio::PlaySound(soundEffect);
    rewardAmountLabel->SetText(L::FormatNumber(reward));
    co_yield TimelineAdditions::PlayableDirectorExtensions::PlayAndWait(director, Engine::Input::PointerWentDown);
}

void MainLevelCompletedView::Describe(TypeDescription<MainLevelCompletedView>& type)
{
    type.Is<CanvasView, ILevelCompletedView>()
        .Stored<&MainLevelCompletedView::director>("director")
        .Stored<&MainLevelCompletedView::soundEffect>("soundEffect")
        .Stored<&MainLevelCompletedView::rewardAmountLabel>("rewardAmountLabel");
}

} // namespace Client::ViewControllers
