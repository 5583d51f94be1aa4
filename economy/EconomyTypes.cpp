#include "economy/EconomyTypes.h"

#include "economy/inventory/InventoryTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterEconomyTypes()
{
    KorvaneModules::InventoryItems::RegisterInventoryTypes(Types::AddModule("com.vudaradidave.inventory-items"));
}
