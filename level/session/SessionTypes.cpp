#include "level/session/SessionTypes.h"

#include "engine/types/TypeModule.h"
#include "level/session/LevelAbstractionsSystem.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/LevelPlayingContext.h"
#include "level/session/LevelSessionRunner.h"

namespace KorvaneModules::Quarlow {

void RegisterSessionTypes(Engine::TypeModule& module)
{
    module.Add<::Client::Quarlow::LevelEventsSystem, ::Client::LevelFlowContext>();
    module.Add<LevelAbstractions::LevelAbstractionsSystem, LevelSessionRunner::LevelSessionRunnerSystem>();
}

} // namespace KorvaneModules::Quarlow
