/*
 * Declares the console's type registration, needing only a forward declaration.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::RuntimeConsole {

void RegisterConsoleTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::RuntimeConsole
