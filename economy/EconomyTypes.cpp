/*
 * Creates one type module for each economy package and hands it straight to that package's own
 * function, which fills it.
 */
#include "economy/EconomyTypes.h"

#include "engine/types/Types.h"

using namespace KorvaneModules;
using Engine::Types;

void RegisterEconomyTypes()
{
    // A further package needs a line here with a module name of its own, and a declaration in the
    // header.
    GameItems::RegisterGameItemTypes(Types::AddModule("com.vudaradidave.game-items"));
    Purchasing::RegisterPurchasingTypes(Types::AddModule("com.vudaradidave.purchasing"));
    InAppPurchase::RegisterInAppPurchaseTypes(Types::AddModule("com.vudaradidave.in-app-purchase"));
    InventoryItems::RegisterInventoryTypes(Types::AddModule("com.vudaradidave.inventory-items"));
    Shop::RegisterShopTypes(Types::AddModule("com.vudaradidave.shop"));
}
