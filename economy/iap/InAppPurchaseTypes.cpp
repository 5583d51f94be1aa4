/*
 * Registers the purchase code's data, config, system, view and event types with the engine's type
 * module. One function does it all, and each Add call takes its group of types as template
 * arguments, so a new type has to be put into one of these lists to be registered here.
 */
#include "economy/EconomyTypes.h"

#include "economy/iap/IAPPurchasingSystemBuilder.h"
#include "economy/iap/InAppPurchaseProgressView.h"
#include "economy/iap/InAppPurchaseSystemBuilder.h"
#include "economy/iap/PersistableState.h"
#include "economy/iap/internal/ActivePurchases.h"
#include "economy/iap/internal/PurchaseEvents.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::InAppPurchase {

void RegisterInAppPurchaseTypes(Engine::TypeModule& module)
{
    using namespace Analytics::Events;
    using namespace IAPPurchasing;

    module.Add<Data::InAppProductSaleInfo, Data::InAppProductKorvaneInfo, Config::IAPConfig>();
    module.Add<Data::PersistableState, Data::CurrentActivePurchases, GrantedTransactionIds>();
    module.Add<InAppPurchaseSystem, InAppPurchaseSystemBuilder>();
    module.Add<IAPPurchase, SerializablePurchase, SerializablePurchases, IAPPurchasingSystem,
        IAPPurchasingSystemBuilder>();
    // The leading :: starts the lookup at the root, as Client lies outside KorvaneModules.
    module.Add<::Client::InAppPurchase::InAppPurchaseProgressView, ::Client::InAppPurchase::InAppPurchaseSystem>();
    module.Add<PurchaseBasicEvent, PurchaseStartedEvent, PurchaseFailedEvent, PurchaseCancelledEvent,
        PurchaseSucceededEvent, PurchaseDeferredEvent, PurchaseSuccessfulUnknownIdentifier>();
}

} // namespace KorvaneModules::InAppPurchase
