/*
 * Drives the pause menu: it passes button clicks on as the view's own events and shows what
 * quitting would cost. Created() connects the buttons. ShowQuitOutcome() picks the note, and
 * SetConsequence() may then add a further cost to it.
 */
#include "meta/levelflow/internal/LevelPausedView.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "meta/mainflow/LevelConsequences.h"

namespace Client::ViewControllers {

void LevelPausedView::ShowQuitOutcome(QuitOutcome outcome)
{
    // Each note is set from the same value, so at most one is on. For LevelGoesOn the quit button
    // disappears as well, leaving just the note; a later call with another outcome brings it back.
    costsLifeNote->SetActive(outcome == QuitOutcome::CostsLife);
    isFreeNote->SetActive(outcome == QuitOutcome::IsFree);
    levelGoesOnNote->SetActive(outcome == QuitOutcome::LevelGoesOn);
    quitLevelButton->GetSceneObject().SetActive(outcome != QuitOutcome::LevelGoesOn);
}

void LevelPausedView::SetConsequence(SceneObject& visual)
{
    // With a further cost on display, quitting can't be called free any more. Call this after
    // ShowQuitOutcome(), which would switch the note on again for IsFree.
    isFreeNote->SetActive(false);
    AddConsequence(visual, *consequenceContainer);
}

void LevelPausedView::Created()
{
    completeLevelButton->AddListener([this] { completeClicked.Raise(); });
    failLevelButton->AddListener([this] { failClicked.Raise(); });
    resumeLevelButton->AddListener([this] { resumeClicked.Raise(); });
    quitLevelButton->AddListener([this] { quitClicked.Raise(); });
    // These two start hidden, though their listeners are attached. Nothing in this class shows
    // them again.
    completeLevelButton->GetSceneObject().SetActive(false);
    failLevelButton->GetSceneObject().SetActive(false);
}

void LevelPausedView::Describe(TypeDescription<LevelPausedView>& type)
{
    type.Is<Component, IView, ILevelPausedView>()
        .Stored<&LevelPausedView::completeLevelButton>("completeLevelButton")
        .Stored<&LevelPausedView::failLevelButton>("failLevelButton")
        .Stored<&LevelPausedView::resumeLevelButton>("resumeLevelButton")
        .Stored<&LevelPausedView::quitLevelButton>("quitLevelButton")
        .Stored<&LevelPausedView::costsLifeNote>("costsLifeNote")
        .Stored<&LevelPausedView::isFreeNote>("isFreeNote")
        .Stored<&LevelPausedView::levelGoesOnNote>("levelGoesOnNote")
        .Stored<&LevelPausedView::consequenceContainer>("consequenceContainer");
}

} // namespace Client::ViewControllers
