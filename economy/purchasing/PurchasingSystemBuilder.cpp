/*
 * Puts the purchasing system together from the services it is given. Build makes the reporter and
 * the handler registry first, because the shop takes both, and the price formatter last. Free
 * purchases get their handler and their price source here, and the system gives out the registry
 * and the formatter so that other ways to pay can be added.
 */
#include "economy/purchasing/PurchasingSystemBuilder.h"

#include "economy/purchasing/Shop.h"
#include "economy/purchasing/internal/AnalyticsReporter.h"
#include "economy/purchasing/internal/FreePurchaseHandler.h"
#include "economy/purchasing/internal/FreePurchasePriceFormatterSource.h"
#include "economy/purchasing/internal/PurchasePriceFormatter.h"
#include "engine/types/TypeDescription.h"

#include <stdexcept>

namespace KorvaneModules::Purchasing {

using ::KorvaneModules::Analytics::Interfaces::IAnalytics;

void PurchasingSystem::Describe(TypeDescription<PurchasingSystem>& type)
{
    // The names are texts of their own, so renaming a member doesn't change them.
    type.Is<Foundation::ISystem>()
        .Gives<&PurchasingSystem::shop>("shop")
        .Gives<&PurchasingSystem::purchasePriceFormatter>("purchasePriceFormatter")
        .Gives<&PurchasingSystem::purchaseHandlersRegistry>("purchaseHandlersRegistry")
        .Gives<&PurchasingSystem::analyticsReporter>("analyticsReporter");
}

// In the initialisers a parameter hides the member of the same name, so the null test looks at the
// resolver that was passed in. Missing event properties are not noticed until Build.
PurchasingSystemBuilder::PurchasingSystemBuilder(Ref<GameItems::IGameItemsDistributor> gameItemsDistributor,
    Ref<IAnalytics> analytics, Ref<Products::IGameItemEventProperties> gameItemEventProperties,
    Ref<IStorePurchaseResolver> storePurchaseResolver)
    : gameItemsDistributor(std::move(gameItemsDistributor))
    , analytics(std::move(analytics))
    , gameItemEventProperties(std::move(gameItemEventProperties))
    , storePurchaseResolver(
          storePurchaseResolver ? std::move(storePurchaseResolver) : MakeRef<DefaultStorePurchaseResolver>())
{
}

Ref<Foundation::ISystem> PurchasingSystemBuilder::Build()
{
    // Checked before anything is made, so a refused call leaves no half-built system.
    if (!gameItemEventProperties) {
        throw std::invalid_argument("GameItemEventProperties cannot be null. Refer to documentation to know how to set "
                                    "it up: docs/economy.md (Parameter 'gameItemEventProperties')");
    }
    auto system = MakeRef<PurchasingSystem>();
    system->analyticsReporter = MakeRef<Analytics::AnalyticsReporter>(analytics, gameItemEventProperties);
    system->purchaseHandlersRegistry = MakeRef<PurchaseHandlersRegistry>();
    system->purchaseHandlersRegistry->RegisterPurchaseHandler(MakeRef<FreePurchaseHandler>());
    // The shop asks the registry anew at each purchase, so handlers registered after Build are
    // found too. Delivery and payment get the same distributor, so rewards go in where prices are
    // taken out.
    system->shop = MakeRef<Shop>(system->purchaseHandlersRegistry, system->analyticsReporter,
        MakeRef<GameItemsDeliveryService>(gameItemsDistributor, analytics),
        MakeRef<GameItemPaymentService>(gameItemsDistributor), storePurchaseResolver);
    system->purchasePriceFormatter = MakeRef<PurchasePriceFormatter>();
    system->purchasePriceFormatter->RegisterPriceFormatter(MakeRef<FreePurchasePriceFormatterSource>());
    return system;
}

void PurchasingSystemBuilder::Describe(TypeDescription<PurchasingSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>()
        .Built<GameItems::IGameItemsDistributor, IAnalytics, Products::IGameItemEventProperties,
            IStorePurchaseResolver>(
            "gameItemsDistributor", "analytics", "gameItemEventProperties", "storePurchaseResolver");
}

} // namespace KorvaneModules::Purchasing
