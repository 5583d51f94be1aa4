/*
 * Declares the function that adds the store launcher types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::AppStoreLauncher {

void RegisterStoreLauncherTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::AppStoreLauncher
