#include "meta/mainflow/MainFlowTypes.h"
#include "meta/mainflow/LevelPauseViewOpener.h"

#include "engine/types/TypeModule.h"
#include "meta/mainflow/FirstTimePlayingSystem.h"
#include "meta/mainflow/MainFlowSystemComposer.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/TweenTarget.h"
#include "meta/mainflow/VisualReminders.h"
#include "meta/mainflow/internal/ToyIsland.h"

namespace Client::MainFlow {

void RegisterMainFlowTypes(Engine::TypeModule& module)
{
    module.Add<Client::LevelPauseViewOpener>();
    module.Add<VisualReminders, VisualRemindersSystemComposer>();
    module.Add<MainFlowSystemComposer, MainView, ToyIsland, TweenTarget>();
    module.Add<FirstTimePlaying::FirstTimePlayingSystem>();
}

} // namespace Client::MainFlow
