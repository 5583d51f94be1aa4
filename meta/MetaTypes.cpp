#include "meta/MetaTypes.h"

#include "engine/core/TypeModule.h"
#include "meta/hud/HudTypes.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "meta/levelflow/LevelFlowTypes.h"
#include "meta/mainflow/FirstTimePlayingSystem.h"
#include "meta/mainflow/MainFlowTypes.h"
#include "meta/mainflow/VisualReminders.h"

namespace Client {

void RegisterMetaTypes(Engine::TypeModule& module)
{
    Quarlow::RegisterHudTypes(module);
    ViewControllers::RegisterLevelFlowTypes(module);
    module.Add<VisualReminders, VisualRemindersSystemComposer>();
    MainFlow::RegisterMainFlowTypes(module);
    module.Add<FirstTimePlaying::FirstTimePlayingSystem>();
    module.Add<EOC::EndOfContentLoopConfig, EOC::EndOfContentLoopPersistence, EOC::EndOfContentLoopSystemComposer>();
}

} // namespace Client
