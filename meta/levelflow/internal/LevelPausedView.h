#pragma once

#include "meta/levelflow/LevelPausedViewController.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class LevelPausedView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public ILevelPausedView {
public:
    Handle<Button> completeLevelButton;
    Handle<Button> failLevelButton;
    Handle<Button> resumeLevelButton;
    Handle<Button> quitLevelButton;
    // One for each `QuitOutcome`.
    Handle<SceneObject> costsLifeNote;
    Handle<SceneObject> isFreeNote;
    Handle<SceneObject> levelGoesOnNote;
    /// The row of what else a quit costs.
    Handle<SceneObject> consequenceContainer;

    Event<>& CompleteLevelButtonClicked() override { return completeClicked; }
    Event<>& FailLevelButtonClicked() override { return failClicked; }
    Event<>& ResumeLevelButtonClicked() override { return resumeClicked; }
    Event<>& QuitLevelButtonClicked() override { return quitClicked; }
    void ShowQuitOutcome(QuitOutcome outcome) override;
    void SetConsequence(SceneObject& visual) override;

    void Created() override;

    static void Describe(TypeDescription<LevelPausedView>& type);

private:
    Event<> completeClicked;
    Event<> failClicked;
    Event<> resumeClicked;
    Event<> quitClicked;
};

} // namespace Client::ViewControllers
