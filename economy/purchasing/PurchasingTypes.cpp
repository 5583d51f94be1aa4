/*
 * Makes the purchase classes, the system with its builder and the analytics events known to the
 * type module.
 */
#include "economy/EconomyTypes.h"

#include "economy/purchasing/Purchase.h"
#include "economy/purchasing/PurchasingSystemBuilder.h"
#include "economy/purchasing/internal/GameEconomyEvents.h"
#include "economy/purchasing/internal/ShopPurchaseEvents.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::Purchasing {

using namespace Analytics::AnalyticsEvents;

void RegisterPurchasingTypes(Engine::TypeModule& module)
{
    // The description of FreePurchase names Purchase as its base, and the builder makes a
    // PurchasingSystem, so these belong together.
    module.Add<Purchase, FreePurchase, PurchasingSystem, PurchasingSystemBuilder>();
    module.Add<ShopPurchaseEvent, ShopPurchaseStartedEvent, ShopPurchaseCompletedEvent>();
    module.Add<GameEconomy::EconomyChangedEvent, GameEconomy::GameItemReceivedEvent, GameEconomy::GameItemUsedEvent>();
}

} // namespace KorvaneModules::Purchasing
