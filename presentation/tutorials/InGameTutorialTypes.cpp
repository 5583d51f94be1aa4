/*
 * Registers the component types of the level tutorial with a type module: the overlay, the message
 * boxes and their shared bases. Each brings a static Describe that names its base and any stored
 * fields.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/tutorials/TutorialAreasOverlay.h"
#include "presentation/tutorials/TutorialMessageBoxes.h"

namespace Client {

void RegisterInGameTutorialTypes(Engine::TypeModule& module)
{
    module.Add<TutorialAreasOverlay, SelfDeactivatingBehaviour, GoalMessageBox, TextMessageBox>();
    module.Add<MessageBoxTutorial_CollectGoal, MessageBoxTutorial_LevelUp, MessageBoxTutorial_Booster>();
    module.Add<MessageBoxTutorial_GoalHighlight, MessageBoxTutorial_TimedMessage, MessageBoxTutorial_Bomb>();
}

} // namespace Client
