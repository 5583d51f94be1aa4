/*
 * Declares the function that registers the level progression types; TypeModule is forward
 * declared.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterProgressionTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
