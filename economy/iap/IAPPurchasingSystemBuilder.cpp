/*
 * Connects real-money purchases to the general purchasing code. The constructor only keeps its
 * dependencies; `Build` makes the objects and registers a purchase handler, an observer for
 * deferred payments and a price formatter with the registries it was given. One purchase book is
 * shared by the handler, the observer and the shop's offers registry. The returned system exposes
 * only the two parts that others need.
 */
#include "economy/iap/IAPPurchasingSystemBuilder.h"

#include "economy/iap/internal/DeferredIapPurchases.h"
#include "economy/iap/internal/IAPPurchaseHandler.h"
#include "economy/iap/internal/IAPPurchasePriceFormatterSource.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::IAPPurchasing {

void IAPPurchasingSystem::Describe(TypeDescription<IAPPurchasingSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&IAPPurchasingSystem::completedDeferredPurchases>("completedDeferredPurchases")
        .Gives<&IAPPurchasingSystem::shopOffersRegistry>("shopOffersRegistry");
}

IAPPurchasingSystemBuilder::IAPPurchasingSystemBuilder(Ref<Purchasing::IPurchaseHandlersRegistry> handlersRegistry,
    Ref<Purchasing::IPurchasePriceFormatter> priceFormatter, Ref<InAppPurchase::IProducts> products,
    Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory,
    Ref<InAppPurchase::IDeferredPurchaseNotifier> deferredPurchaseNotifier,
    Ref<GameItems::IGameItemsDistributor> distributor, Ref<Purchasing::Analytics::IAnalyticsReporter> reporter,
    Ref<Korvane::IUserSettings> userSettings, Ref<InAppPurchase::GrantedTransactions> grantedTransactions)
    : handlersRegistry(std::move(handlersRegistry))
    , priceFormatter(std::move(priceFormatter))
    , products(std::move(products))
    , flowFactory(std::move(flowFactory))
    , deferredPurchaseNotifier(std::move(deferredPurchaseNotifier))
    , distributor(std::move(distributor))
    , reporter(std::move(reporter))
    , userSettings(std::move(userSettings))
    , grantedTransactions(std::move(grantedTransactions))
{
}

// The registrations are side effects on objects that outlive the call, so each further call would
// register another handler, observer and formatter.
Ref<Foundation::ISystem> IAPPurchasingSystemBuilder::Build()
{
    // A single book must serve all three uses below. With separate ones, offers that the shop
    // registers through the system would be unknown to the handler and the observer.
    const auto book = MakeRef<PurchaseBook>(userSettings, grantedTransactions);
    auto system = MakeRef<IAPPurchasingSystem>();
    // Set before the observer is made, because the observer is given this very object; taken from
    // the system any earlier, the reference would still be empty.
    system->completedDeferredPurchases = MakeRef<PersistedCompletedDeferredPurchases>();
    system->shopOffersRegistry = book;

    handlersRegistry->RegisterPurchaseHandler(MakeRef<IAPPurchaseHandler>(products, flowFactory, book));
    // This has to happen while the systems are built, as the notifier throws if it has no observer
    // once the boot is completed.
    deferredPurchaseNotifier->Register(
        MakeRef<DeferredIapPurchases>(book, system->completedDeferredPurchases, distributor, reporter));
    priceFormatter->RegisterPriceFormatter(MakeRef<IAPPurchasePriceFormatterSource>(products));
    return system;
}

void IAPPurchasingSystemBuilder::Describe(TypeDescription<IAPPurchasingSystemBuilder>& type)
{
    // The names stand in the same order as the nine types and the constructor's parameters; a new
    // dependency has to be added at the same position in all three.
    type.Is<Foundation::ISystemBuilder>()
        .Built<Purchasing::IPurchaseHandlersRegistry, Purchasing::IPurchasePriceFormatter, InAppPurchase::IProducts,
            InAppPurchase::IPurchaseFlowFactory, InAppPurchase::IDeferredPurchaseNotifier,
            GameItems::IGameItemsDistributor, Purchasing::Analytics::IAnalyticsReporter, Korvane::IUserSettings,
            InAppPurchase::GrantedTransactions>("handlersRegistry", "priceFormatter", "products", "flowFactory",
            "deferredPurchaseNotifier", "distributor", "reporter", "userSettings", "grantedTransactions");
}

} // namespace KorvaneModules::IAPPurchasing
