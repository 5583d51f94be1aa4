/*
 * Registers the console's interfaces, systems and builders with the type module.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/console/ReflectionCommands.h"

namespace KorvaneModules::RuntimeConsole {

void RegisterConsoleTypes(Engine::TypeModule& module)
{
    module.Add<IRuntimeConsole, NullRuntimeConsole, RuntimeConsoleSystemBuilder::System, RuntimeConsoleSystemBuilder>();
#if QUARLOW_DEVELOPMENT
    // Registered in development builds only, so other builds can't find these commands through the
    // type module.
    module.Add<ReflectionCommands>();
#endif
    module.Add<ICameraFade, IInput, DebugConsoleSystem, DebugConsoleSystemBuilder>();
}

} // namespace KorvaneModules::RuntimeConsole
