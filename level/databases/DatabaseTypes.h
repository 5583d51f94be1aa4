/*
 * Declares the call that registers the level database types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterDatabaseTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
