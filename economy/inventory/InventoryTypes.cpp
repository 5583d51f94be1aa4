/*
 * Adds the inventory's described types to a type module in a single call.
 */
#include "economy/EconomyTypes.h"

#include "economy/inventory/InventoryItemsConfig.h"
#include "economy/inventory/InventorySystemComposer.h"
#include "economy/inventory/PersistableState.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::InventoryItems {

void RegisterInventoryTypes(Engine::TypeModule& module)
{
    // Each type listed here brings its own static `Describe`.
    module.Add<ItemLimit, ItemToRegenerate, InventoryItemsConfig, PersistableState, InventorySystemComposer>();
}

} // namespace KorvaneModules::InventoryItems
