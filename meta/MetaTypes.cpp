#include "meta/MetaTypes.h"

#include "engine/core/TypeModule.h"
#include "meta/hud/MainLevelInput.h"
#include "meta/hud/MainLevelsGameView.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/mainflow/FirstTimePlayingSystem.h"
#include "meta/mainflow/VisualReminders.h"

namespace Client {

void RegisterMetaTypes(Engine::TypeModule& module)
{
    module.Add<Quarlow::MainLevelInput, Quarlow::MainLevelsGameView>();
    module.Add<VisualReminders, VisualRemindersSystemComposer>();
    module.Add<FirstTimePlaying::FirstTimePlayingSystem>();
    module.Add<EOC::EndOfContentLoopConfig, EOC::EndOfContentLoopPersistence, EOC::EndOfContentLoopSystemComposer>();
}

} // namespace Client
