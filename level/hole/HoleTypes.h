/*
 * Declares the function that adds the hole types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterHoleTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
