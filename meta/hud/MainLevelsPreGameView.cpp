/*
 * Fills the screen before a main level with the level's title and coin reward, and turns its two
 * button clicks into a sound and an event. Initialize reads the level proxy and keeps no reference
 * to it, so later changes need another call. It leaves the booster buttons alone: they are reached
 * through PreGameBoosterButtons.
 */
#include "meta/hud/MainLevelsPreGameView.h"

#include "assets/localization/L.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "level/session/ILevelProxy.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::Quarlow {

void MainLevelsPreGameView::Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy& levelProxy, int coinReward)
{
    const bool isLooping = levelProxy.IsLooping();
    titleLabel->SetText(L::Format("Level {0}", levelProxy.HumanNumber()));
    // Title and icon follow the same flag, so one replaces the other: level 12 outside the loop
    // shows "Level 12", a looping one shows the icon alone.
    titleLabel->GetSceneObject().SetActive(!isLooping);
    eocLoopIcon->SetActive(isLooping);
    counRewardLabel->SetText(L::FormatNumber(coinReward));
}

void MainLevelsPreGameView::PlayButtonClicked()
{
    GameAudio::PlaySound(clickSound);
    playButtonClicked.Raise();
}

void MainLevelsPreGameView::BackButtonClicked()
{
    GameAudio::PlaySound(clickSound);
    backButtonClicked.Raise();
}

void MainLevelsPreGameView::Describe(TypeDescription<MainLevelsPreGameView>& type)
{
    type.Is<CanvasView, IMainLevelsPreGameView>()
        .Stored<&MainLevelsPreGameView::titleLabel>("titleLabel")
        .Stored<&MainLevelsPreGameView::eocLoopIcon>("eocLoopIcon")
        .Stored<&MainLevelsPreGameView::counRewardLabel>("counRewardLabel")
        .Stored<&MainLevelsPreGameView::preGameBoosterButtons>("preGameBoosterButtons")
        .Stored<&MainLevelsPreGameView::clickSound>("clickSound")
        .Operation<&MainLevelsPreGameView::PlayButtonClicked>("PlayButtonClicked")
        .Operation<&MainLevelsPreGameView::BackButtonClicked>("BackButtonClicked");
}

} // namespace Client::Quarlow
