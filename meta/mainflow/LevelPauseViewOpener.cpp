/*
 * Connects the pause button with the level's pause.
 */
#include "meta/mainflow/LevelPauseViewOpener.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "level/runner/ILevelPause.h"

namespace Client {

void LevelPauseViewOpener::Initialize(Ref<ILevelPause> levelPause)
{
    // The callback owns the reference to the pause, so no field is needed for it. Initializing
    // again replaces the subscription.
    clicked = pauseButton->Clicked().Subscribe([levelPause = std::move(levelPause)] { levelPause->RequestPause(); });
}

void LevelPauseViewOpener::Describe(TypeDescription<LevelPauseViewOpener>& type)
{
    type.Is<Component>().Stored<&LevelPauseViewOpener::pauseButton>("pauseButton");
}

} // namespace Client
