/*
 * Fills in the screen before a replay and passes on its button presses. Both buttons go through
 * Click, which plays the sound and raises the event that the pre-attempt runner hands on to wait
 * for.
 */
#include "meta/features/completionist/internal/CompletionistPreGameView.h"

#include "assets/localization/L.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "level/session/ILevelProxy.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::Completionist::PreAttempt {

void CompletionistPreGameView::Initialize(const KorvaneModules::LevelAbstractions::ILevelProxy& levelProxy)
{
    titleLabel->SetText(L::Format("Level {0}", levelProxy.HumanNumber()));
}

void CompletionistPreGameView::Click(Event<>& clicked)
{
    // The event comes last, so a listener that closes the view leaves nothing here still to run.
    Quarlow::GameAudio::PlaySound(clickSound);
    clicked.Raise();
}

void CompletionistPreGameView::Describe(TypeDescription<CompletionistPreGameView>& type)
{
    // These names are strings and won't follow a rename of the members.
    type.Is<CanvasView>()
        .Stored<&CompletionistPreGameView::titleLabel>("titleLabel")
        .Stored<&CompletionistPreGameView::preGameBoosterButtons>("preGameBoosterButtons")
        .Stored<&CompletionistPreGameView::clickSound>("clickSound")
        .Operation<&CompletionistPreGameView::PlayButtonClicked>("PlayButtonClicked")
        .Operation<&CompletionistPreGameView::BackButtonClicked>("BackButtonClicked");
}

} // namespace Client::Completionist::PreAttempt
