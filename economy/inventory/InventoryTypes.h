/*
 * Declares the function that registers the inventory's types with a module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::InventoryItems {

void RegisterInventoryTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::InventoryItems
