/*
 * Offers to go on with a level for a price and passes the player's choice out as an event.
 * `InitializeView` receives the cost and the reason together, and `SetConsequence` receives
 * visuals one at a time. Listeners subscribe through the two event getters, which are the view's
 * side of `IContinueView`.
 */
#pragma once

#include "meta/levelflow/ContinueViewController.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace Client::ViewControllers {

class MissingCoinsNote;

class MainContinueView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IContinueView {
public:
    /// The picture and the words for one reason.
    struct ContinueReasonPivot {
        // An entry whose reason is left unset stands for `OutOfTime`.
        AskForContinueReason reason = AskForContinueReason::OutOfTime;
        Handle<SceneObject> pivot;

        static void Describe(TypeDescription<ContinueReasonPivot>& type);
    };

    Handle<TextLabel> costLabel;
    /// The heading of the losses.
    Handle<TextLabel> consequenceLabel;
    std::vector<ContinueReasonPivot> reasonPivots;
    Ref<SoundEffectAsset> failSound;
    Ref<SoundEffectAsset> clickSound;
    Handle<Transform> consequenceContainer;
    Handle<MissingCoinsNote> missingCoinsNote;

    Event<>& ContinueClicked() override { return continueClicked; }
    Event<>& ExitClicked() override { return exitClicked; }
    void InitializeView(int cost, AskForContinueReason reason) override;
    void SetConsequence(SceneObject& visual) override;

    void OnContinueClicked();
    void OnExitClicked();

    static void Describe(TypeDescription<MainContinueView>& type);

private:
    // Lives inside the view, and `ContinueClicked` hands out a reference to it, which is good only
    // as long as the view.
    Event<> continueClicked;
    Event<> exitClicked;
};

} // namespace Client::ViewControllers
