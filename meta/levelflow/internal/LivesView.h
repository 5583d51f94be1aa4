#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class MissingCoinsNote;

class LivesView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    // One of these three is shown. The button that pays lies in the first.
    Handle<SceneObject> refillPivot;
    Handle<SceneObject> unlimitedPivot;
    Handle<SceneObject> hasAmountPivot;
    Handle<TextLabel> amountLabel;
    Handle<TextLabel> unlimitedTimeLabel;
    Handle<TextLabel> refillCostLabel;
    /// Shown while a life is on its way.
    std::vector<Handle<TextLabel>> nextLifeLabels;
    /// Beside the offer: the first when the player can pay, else the second.
    Handle<SceneObject> refillNote;
    Handle<SceneObject> shortfallNote;
    Handle<MissingCoinsNote> missingCoinsNote;

    Event<>& RefillLivesClicked() { return refillLivesClicked; }
    /// The player turns away.
    Event<>& ExitClicked() { return exitClicked; }
    /// The player has seen that there are lives, and goes on.
    Event<>& DoneClicked() { return doneClicked; }
    /// Unless it is `instant`, only once a second.
    void UpdateVisualState(const IInventory& inventory, int cost, bool instant);
    void SetPivotActivity(bool hasUnlimitedLives, bool hasLives);
    /// Ends at once: the look that takes the offer's place pops up by itself.
    Fibers::Routine AnimateRefillSuccess() { co_return; }

    void OnRefillClicked() { refillLivesClicked.Raise(); }
    void OnExitClicked() { exitClicked.Raise(); }
    void OnDoneClicked() { doneClicked.Raise(); }

    void Update() override;

    static void Describe(TypeDescription<LivesView>& type);

private:
    void ShowNextLife(const IInventory& inventory) const;

    Event<> refillLivesClicked;
    Event<> exitClicked;
    Event<> doneClicked;
    float timer = 0.0f; // seconds since the last refresh
};

} // namespace Client::ViewControllers
