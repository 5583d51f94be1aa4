/*
 * Declares the pool's type registration; TypeModule is only named, not included.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::PersistentObjectPooling {

void RegisterPersistentObjectPoolingTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::PersistentObjectPooling
