/*
 * Waits frame by frame until a button has given an answer. The waiting routine and the button
 * operations meet in one field: the routine clears `result` and polls it, and `Answer` fills it
 * in.
 */
#include "meta/levelflow/internal/MainLevelFailedView.h"

#include "engine/types/TypeDescription.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::ViewControllers {

Fibers::Routine MainLevelFailedView::WaitForRetryResponse()
{
    // An answer left from an earlier wait would end this one at once.
    result = LevelFailedViewResult::None;
    // The handle is tested before `result` is read, so a view that goes away during the wait ends
    // the routine.
    for (const Handle self(*this); self && result == LevelFailedViewResult::None;)
        co_yield Fibers::NextFrame;
}

void MainLevelFailedView::Answer(LevelFailedViewResult answer)
{
    result = answer;
    Quarlow::GameAudio::PlaySound(clickSound);
}

void MainLevelFailedView::Describe(TypeDescription<MainLevelFailedView>& type)
{
    type.Is<CanvasView, ILevelFailedView>()
        .Stored<&MainLevelFailedView::preGameBoosterButtons>("preGameBoosterButtons")
        .Stored<&MainLevelFailedView::clickSound>("clickSound")
        .Operation<&MainLevelFailedView::OnRetryButtonClicked>("OnRetryButtonClicked")
        .Operation<&MainLevelFailedView::OnExitClicked>("OnExitClicked");
}

} // namespace Client::ViewControllers
