/*
 * Turns taps on the play and back buttons into a click sound, a log line and an event. The view
 * decides nothing itself: what happens next is up to the subscribers.
 */
#include "meta/hud/BonusLevelsPreGameView.h"

#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Client::Quarlow {

void BonusLevelsPreGameView::PlayButtonClicked()
{
    // Played before the event is raised, so the click doesn't depend on what subscribers do with
    // the view.
    GameAudio::PlaySound(clickSound);
    Engine::Log::Plain("PlayButtonClicked invoked");
    playButtonClicked.Raise();
}

void BonusLevelsPreGameView::BackButtonClicked()
{
    GameAudio::PlaySound(clickSound);
    Engine::Log::Plain("BackButtonClicked invoked");
    backButtonClicked.Raise();
}

void BonusLevelsPreGameView::Describe(TypeDescription<BonusLevelsPreGameView>& type)
{
    // The handlers are registered by name as well, so renaming one means looking after its string
    // too.
    type.Is<CanvasView>()
        .Stored<&BonusLevelsPreGameView::titleLabel>("titleLabel")
        .Stored<&BonusLevelsPreGameView::clickSound>("clickSound")
        .Operation<&BonusLevelsPreGameView::PlayButtonClicked>("PlayButtonClicked")
        .Operation<&BonusLevelsPreGameView::BackButtonClicked>("BackButtonClicked");
}

} // namespace Client::Quarlow
