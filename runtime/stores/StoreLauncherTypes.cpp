/*
 * Adds the store launcher system and its builder to the given type module.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/stores/AppStoreLauncherSystemBuilder.h"

namespace KorvaneModules::AppStoreLauncher {

void RegisterStoreLauncherTypes(Engine::TypeModule& module)
{
    module.Add<AppStoreLauncherSystem, AppStoreLauncherSystemBuilder>();
}

} // namespace KorvaneModules::AppStoreLauncher
