/*
 * Declares the function that adds the collection types to a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterCollectionTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
