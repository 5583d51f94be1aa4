/*
 * Declares the function that adds the level world's types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterWorldTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
