#include "economy/EconomyTypes.h"

#include "economy/iap/InAppPurchaseTypes.h"
#include "economy/inventory/InventoryTypes.h"
#include "economy/items/GameItemTypes.h"
#include "economy/purchasing/PurchasingTypes.h"
#include "economy/shop/ShopTypes.h"
#include "engine/types/Types.h"

using namespace KorvaneModules;
using Engine::Types;

void RegisterEconomyTypes()
{
    GameItems::RegisterGameItemTypes(Types::AddModule("com.vudaradidave.game-items"));
    Purchasing::RegisterPurchasingTypes(Types::AddModule("com.vudaradidave.purchasing"));
    InAppPurchase::RegisterInAppPurchaseTypes(Types::AddModule("com.vudaradidave.in-app-purchase"));
    InventoryItems::RegisterInventoryTypes(Types::AddModule("com.vudaradidave.inventory-items"));
    Shop::RegisterShopTypes(Types::AddModule("com.vudaradidave.shop"));
}
