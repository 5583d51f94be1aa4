/*
 * Celebrates a completed level: the music gives way to a sound effect, the label gets the reward,
 * and the timeline plays until it ends or the player skips it. The label is written before the
 * timeline starts, so the animation never shows an old amount.
 */
#include "meta/levelflow/MainLevelCompletedView.h"

#include "assets/localization/L.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/input/Input.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/HastyPressGuard.h"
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
    // The handle is tested before it is used, because the predicate may be asked when the view is
    // already gone. The guard comes last, so it is consulted just for a frame in which a pointer
    // went down.
    const auto isSkipped = [self = Handle(*this)] {
        return Engine::Input::PointerWentDown() && self && Engine::HastyPressGuard::LetsPress(self->GetSceneObject());
    };
    co_yield TimelineAdditions::PlayableDirectorExtensions::PlayAndWait(director, isSkipped);
}

void MainLevelCompletedView::Describe(TypeDescription<MainLevelCompletedView>& type)
{
    type.Is<CanvasView, ILevelCompletedView>()
        .Stored<&MainLevelCompletedView::director>("director")
        .Stored<&MainLevelCompletedView::soundEffect>("soundEffect")
        .Stored<&MainLevelCompletedView::rewardAmountLabel>("rewardAmountLabel");
}

} // namespace Client::ViewControllers
