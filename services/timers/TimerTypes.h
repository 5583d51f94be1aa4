/*
 * Declares the function that adds the timer types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::TimeTracking {

void RegisterTimerTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::TimeTracking
