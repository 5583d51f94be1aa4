/*
 * Declares the purchasing system, which is a bundle of shared parts, and the builder that fills
 * it. The builder holds its dependencies from construction on, and each call of Build makes a new
 * system with new parts from them.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "economy/items/IGameItemsDistributor.h"
#include "economy/purchasing/IAnalyticsReporter.h"
#include "economy/purchasing/IGameItemEventProperties.h"
#include "economy/purchasing/IPurchasePriceFormatter.h"
#include "economy/purchasing/IShop.h"
#include "economy/purchasing/IStorePurchaseResolver.h"
#include "economy/purchasing/PurchaseHandlersRegistry.h"

namespace KorvaneModules::Purchasing {

// Build assigns the members one by one after construction, so they are not to be used before it
// returns.
struct PurchasingSystem final : Foundation::ISystem {
    Ref<IShop> shop;
    Ref<IPurchasePriceFormatter> purchasePriceFormatter;
    // The registry that the shop uses as well; a handler added here serves its purchases.
    Ref<IPurchaseHandlersRegistry> purchaseHandlersRegistry;
    Ref<Analytics::IAnalyticsReporter> analyticsReporter;

    static void Describe(TypeDescription<PurchasingSystem>& type);
};

class PurchasingSystemBuilder final : public Foundation::ISystemBuilder {
public:
    /// Without a resolver the first store is taken.
    PurchasingSystemBuilder(Ref<GameItems::IGameItemsDistributor> gameItemsDistributor,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<Products::IGameItemEventProperties> gameItemEventProperties,
        Ref<IStorePurchaseResolver> storePurchaseResolver);

    /// Throws without event properties.
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(PurchasingSystem); }

    static void Describe(TypeDescription<PurchasingSystemBuilder>& type);

private:
    const Ref<GameItems::IGameItemsDistributor> gameItemsDistributor;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    // May be null until Build, which refuses to go on without it.
    const Ref<Products::IGameItemEventProperties> gameItemEventProperties;
    // Filled in by the constructor when none is passed, so Build hands it to the shop unchecked.
    const Ref<IStorePurchaseResolver> storePurchaseResolver;
};

} // namespace KorvaneModules::Purchasing
