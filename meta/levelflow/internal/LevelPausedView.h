/*
 * Declares the pause menu as a scene component behind the ILevelPausedView interface. Whoever
 * controls it subscribes to the events and sets the notes, without touching the buttons.
 */
#pragma once

#include "engine/scene/Component.h"
#include "meta/levelflow/LevelPausedViewController.h"

namespace Client::ViewControllers {

class LevelPausedView final : public Component, public ILevelPausedView {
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

    SceneObject& ViewObject() const override { return GetSceneObject(); }
    // This and the next three return references to members of this view, so they must not be used
    // after the view is gone.
    Event<>& CompleteLevelButtonClicked() override { return completeClicked; }
    Event<>& FailLevelButtonClicked() override { return failClicked; }
    Event<>& ResumeLevelButtonClicked() override { return resumeClicked; }
    Event<>& QuitLevelButtonClicked() override { return quitClicked; }
    void ShowQuitOutcome(QuitOutcome outcome) override;
    void SetConsequence(SceneObject& visual) override;

    // Attaches the listeners that raise the events below; until it has run, a click on a button
    // doesn't reach them.
    void Created() override;

    static void Describe(TypeDescription<LevelPausedView>& type);

private:
    Event<> completeClicked;
    Event<> failClicked;
    Event<> resumeClicked;
    Event<> quitClicked;
};

} // namespace Client::ViewControllers
