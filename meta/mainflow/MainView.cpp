/*
 * Reports presses of the play button as an event and shows the next level as a number or a loop
 * icon. MainScreen calls FollowProgress right after the level state has been shown, and the view
 * passes that call on to the features found on it.
 */
#include "meta/mainflow/MainView.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "meta/mainflow/IOpensAtLevel.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::MainFlow {

void MainView::ClickPlayButton()
{
    playButtonClicked.Raise();
    Quarlow::GameAudio::PlaySound(soundEffect);
}

void MainView::VisualizeLevelState(int levelNumber, bool isEocLooping)
{
    // Icon and label take turns: exactly one of the two is switched on by each call.
    levelLoopIcon->SetActive(isEocLooping);
    levelLabel->GetSceneObject().SetActive(!isEocLooping);
    levelLabel->SetText(std::to_string(levelNumber));
}

void MainView::FollowProgress()
{
    for (const Handle<IOpensAtLevel>& feature : ViewObject().FindAll<IOpensAtLevel>())
        feature->FollowProgress();
}

void MainView::Describe(TypeDescription<MainView>& type)
{
    type.Is<CanvasView>()
        .Stored<&MainView::levelLabel>("levelLabel")
        .Stored<&MainView::soundEffect>("soundEffect")
        .Stored<&MainView::levelLoopIcon>("levelLoopIcon")
        .Operation<&MainView::ClickPlayButton>("ClickPlayButton");
}

} // namespace Client::MainFlow
