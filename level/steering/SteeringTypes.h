/*
 * Declares the call that adds the steering types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterSteeringTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
