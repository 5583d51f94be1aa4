/*
 * Declares the function that adds the item types to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::GameItems {

void RegisterGameItemTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::GameItems
