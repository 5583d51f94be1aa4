/*
 * A pause menu with its view, which has a button for each answer and a note for each outcome of
 * quitting. The menu remembers the outcome and the answer; the view exists only while
 * `ShowUntilResolved` runs.
 */
#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "meta/levelflow/LevelPausedViewController.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class LevelPausedView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<Button> resumeLevelButton;
    Handle<Button> quitLevelButton;
    // One for each `QuitOutcome`.
    Handle<SceneObject> costsLifeNote;
    Handle<SceneObject> isFreeNote;
    Handle<SceneObject> levelGoesOnNote;

    void ShowQuitOutcome(QuitOutcome outcome);

    static void Describe(TypeDescription<LevelPausedView>& type);
};

class PauseMenu final : public LevelPausedViewController {
public:
    PauseMenu(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    // To be called before `ShowUntilResolved`, which reads the outcome once, at its start. A later
    // call shows only at the next pause.
    void SetQuitOutcome(QuitOutcome outcome) override { quitOutcome = outcome; }
    Fibers::Routine ShowUntilResolved() override;
    LevelPausedViewResult Result() const override { return result; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    // Kept from one pause to the next. Until it is set, the menu says that quitting costs a life.
    QuitOutcome quitOutcome = QuitOutcome::CostsLife;
    LevelPausedViewResult result = LevelPausedViewResult::WaitingPlayerInput;
};

} // namespace Client::ViewControllers
