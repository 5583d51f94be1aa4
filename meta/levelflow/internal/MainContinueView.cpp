/*
 * Shows the offer to continue a failed level and reports the player's choice as events.
 * InitializeView() sets the price and the picture for the reason; if leaving has a further cost,
 * SetConsequence() then turns the same view into a second question. The view neither checks nor
 * takes coins: that is up to whoever listens.
 */
#include "meta/levelflow/internal/MainContinueView.h"

#include "assets/localization/L.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/HastyPressGuard.h"
#include "engine/ui/TextLabel.h"
#include "meta/levelflow/internal/MissingCoinsNote.h"
#include "meta/mainflow/LevelConsequences.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::ViewControllers {

using Quarlow::GameAudio;

void MainContinueView::InitializeView(int cost, AskForContinueReason reason)
{
    // Sets every pivot, not just the matching one, so nothing remains of an earlier reason.
    for (const ContinueReasonPivot& entry : reasonPivots)
        entry.pivot->SetActive(entry.reason == reason);
    costLabel->SetText(L::FormatNumber(cost));
    missingCoinsNote->SetPrice(cost);
    // Plays on each call, so initialize once for each time the view is shown.
    GameAudio::PlaySound(failSound);
}

void MainContinueView::SetConsequence(SceneObject& visual)
{
    // The consequence takes the place of the reason, so all of the pivots go. InitializeView()
    // would bring one back, which is why it has to come first.
    for (const ContinueReasonPivot& entry : reasonPivots)
        entry.pivot->SetActive(false);
    AddConsequence(visual, consequenceContainer->GetSceneObject());
    // To whoever tapped twice it is a new view.
    GetSceneObject().Find<Engine::HastyPressGuard>()->Restart();
}

void MainContinueView::OnContinueClicked()
{
    // Raised on every press, even if the player can't pay; the click sound doesn't depend on the
    // outcome.
    continueClicked.Raise();
    GameAudio::PlaySound(clickSound);
}

void MainContinueView::OnExitClicked()
{
    exitClicked.Raise();
    GameAudio::PlaySound(clickSound);
}

void MainContinueView::ContinueReasonPivot::Describe(TypeDescription<ContinueReasonPivot>& type)
{
    type.Stored<&ContinueReasonPivot::reason>("reason").Stored<&ContinueReasonPivot::pivot>("pivot");
}

void MainContinueView::Describe(TypeDescription<MainContinueView>& type)
{
    // Registered under IContinueView as well as CanvasView, matching the two ways the view is
    // used: as a screen and as the source of the player's answer.
    type.Is<CanvasView, IContinueView>()
        .Stored<&MainContinueView::costLabel>("costLabel")
        .Stored<&MainContinueView::consequenceLabel>("consequenceLabel")
        .Stored<&MainContinueView::reasonPivots>("reasonPivots")
        .Stored<&MainContinueView::failSound>("failSound")
        .Stored<&MainContinueView::clickSound>("clickSound")
        .Stored<&MainContinueView::consequenceContainer>("consequenceContainer")
        .Stored<&MainContinueView::missingCoinsNote>("missingCoinsNote")
        .Operation<&MainContinueView::OnContinueClicked>("OnContinueClicked")
        .Operation<&MainContinueView::OnExitClicked>("OnExitClicked");
}

} // namespace Client::ViewControllers
