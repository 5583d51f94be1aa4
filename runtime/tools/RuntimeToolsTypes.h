/*
 * Declares the function that adds the runtime tools to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::RuntimeTools {

void RegisterRuntimeToolsTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::RuntimeTools
