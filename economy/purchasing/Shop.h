/*
 * Declares the shop, which runs a purchase as a fiber routine that answers through a result box,
 * while giving and spending answer through the return value. It relies on four shared services, a
 * handler resolver and a source of economy ids, which are set at construction and const from then
 * on. Whatever belongs to a single purchase therefore has to travel in the arguments of the
 * routines.
 */
#pragma once

#include "economy/purchasing/GameEconomyId.h"
#include "economy/purchasing/GameItemPaymentService.h"
#include "economy/purchasing/GameItemsDeliveryService.h"
#include "economy/purchasing/IAnalyticsReporter.h"
#include "economy/purchasing/IShop.h"
#include "economy/purchasing/PurchaseHandlersRegistry.h"
#include "economy/purchasing/internal/PurchaseHandlerResolver.h"

namespace KorvaneModules::Purchasing {

/// Keeps nothing between calls, so several purchases may be under way at once.
class Shop final : public IShop {
public:
    // The store resolver gets no field of its own here; PurchaseHandlerResolver is the type that
    // holds one.
    Shop(Ref<IPurchaseHandlersRegistry> handlersRegistry, Ref<Analytics::IAnalyticsReporter> analyticsReporter,
        Ref<IProductDeliveryService> deliveryService, Ref<IPaymentService> paymentService,
        Ref<IStorePurchaseResolver> storePurchaseResolver);

    [[deprecated("Give a Context instead of the tag")]] Fibers::Routine Purchase(
        Ref<Purchasing::Purchase> purchase, std::string analyticsTag, Ref<ResultBox<PurchaseResult>> result) override;
    [[deprecated("Give a Context instead of the tag")]] Fibers::Routine Purchase(Ref<Purchasing::Purchase> purchase,
        std::string analyticsTag, Ref<ResultBox<CompletedPurchaseResult>> result) override;
    // The parameters come by value because a coroutine can outlive the call that starts it, and a
    // reference could dangle by the time it is resumed.
    Fibers::Routine Purchase(
        Ref<Purchasing::Purchase> purchase, Context context, Ref<ResultBox<CompletedPurchaseResult>> result) override;

    TransactionResult Spend(const GameItems::GameItemAmount& item, const Context& context) override;
    TransactionResult Give(const GameItems::GameItemAmount& item, const Context& context) override;
    TransactionResult Give(const std::vector<GameItems::GameItemAmount>& items, const Context& context) override;
    TransactionResult Give(const GameItems::GameItemsDistributionPackage& package, const Context& context);

private:
    // The reporter is an argument, so one purchase can log through another reporter than
    // analyticsReporter without changing a field that other purchases share.
    Fibers::Routine PurchaseItems(Ref<Purchasing::Purchase> wanted, Context context,
        Ref<ResultBox<CompletedPurchaseResult>> result, Ref<Analytics::IAnalyticsReporter> reporter);
    void Deliver(const std::string& id, const std::vector<GameItems::GameItemAmount>& items, const Context& context);

    const Ref<IPurchaseHandlersRegistry> handlersRegistry;
    const Ref<Analytics::IAnalyticsReporter> analyticsReporter;
    const Ref<IProductDeliveryService> deliveryService;
    const Ref<IPaymentService> paymentService;
    const PurchaseHandlerResolver handlerResolver;
    const GuidGameEconomyId economyIds;
};

} // namespace KorvaneModules::Purchasing
