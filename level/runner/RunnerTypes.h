/*
 * Declares the single entry point for adding the runner's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterRunnerTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
