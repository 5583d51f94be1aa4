/*
 * Declares the system that real-money purchasing offers to the rest of the game and the builder
 * that makes it. The builder receives its dependencies up front and does nothing with them until
 * `Build`, which fills both references of the system and registers the purchasing parts elsewhere.
 * Handlers and observers are reached through those registries, not through the system.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/IDeferredPurchaseNotifier.h"
#include "economy/iap/IProducts.h"
#include "economy/iap/IPurchaseFlow.h"
#include "economy/iap/IShopOffers.h"
#include "economy/iap/PersistedPurchases.h"
#include "economy/items/IGameItemsDistributor.h"
#include "economy/purchasing/IAnalyticsReporter.h"
#include "economy/purchasing/IPurchasePriceFormatter.h"
#include "economy/purchasing/PurchaseHandlersRegistry.h"

namespace KorvaneModules::IAPPurchasing {

struct IAPPurchasingSystem final : Foundation::ISystem {
    // Empty until `Build` sets it. The observer of deferred purchases gets the same object, so
    // both sides work with one record of completed deliveries.
    Ref<ICompletedDeferredPurchases> completedDeferredPurchases;
    // The purchase book, seen only as the place to register offers. What the shop registers here
    // reaches the object that the purchase handler and the deferred observer hold.
    Ref<IShopOffersRegistry> shopOffersRegistry;

    static void Describe(TypeDescription<IAPPurchasingSystem>& type);
};

/// Makes real money one of the ways to pay in `IShop`.
class IAPPurchasingSystemBuilder final : public Foundation::ISystemBuilder {
public:
    IAPPurchasingSystemBuilder(Ref<Purchasing::IPurchaseHandlersRegistry> handlersRegistry,
        Ref<Purchasing::IPurchasePriceFormatter> priceFormatter, Ref<InAppPurchase::IProducts> products,
        Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory,
        Ref<InAppPurchase::IDeferredPurchaseNotifier> deferredPurchaseNotifier,
        Ref<GameItems::IGameItemsDistributor> distributor, Ref<Purchasing::Analytics::IAnalyticsReporter> reporter,
        Ref<Korvane::IUserSettings> userSettings, Ref<InAppPurchase::GrantedTransactions> grantedTransactions);

    Ref<Foundation::ISystem> Build() override;
    // `Build` returns the plain interface, so this is where the concrete type is told; it must
    // match what `Build` makes.
    Engine::TypeId GetSystemType() const override { return typeid(IAPPurchasingSystem); }

    static void Describe(TypeDescription<IAPPurchasingSystemBuilder>& type);

private:
    // All dependencies are const: they are set once in the constructor, and `Build` shares them
    // with the parts it makes by copying the references, so the builder's own stay valid.
    const Ref<Purchasing::IPurchaseHandlersRegistry> handlersRegistry;
    const Ref<Purchasing::IPurchasePriceFormatter> priceFormatter;
    const Ref<InAppPurchase::IProducts> products;
    const Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory;
    const Ref<InAppPurchase::IDeferredPurchaseNotifier> deferredPurchaseNotifier;
    const Ref<GameItems::IGameItemsDistributor> distributor;
    const Ref<Purchasing::Analytics::IAnalyticsReporter> reporter;
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<InAppPurchase::GrantedTransactions> grantedTransactions;
};

} // namespace KorvaneModules::IAPPurchasing
