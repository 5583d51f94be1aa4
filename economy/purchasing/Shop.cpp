/*
 * Carries out purchases, payments and gifts, and logs them under one id for each transaction. The
 * public Purchase forms all end in PurchaseItems, which settles on a handler, lets it charge the
 * player, delivers the rewards and then reports. Spend and Give do their work at once, without a
 * routine. Purchases and gifts share Deliver, whose exception keeps an undelivered transaction
 * from being reported as done.
 */
#include "economy/purchasing/Shop.h"

#include "economy/purchasing/internal/LegacyAnalyticsInterceptor.h"

namespace KorvaneModules::Purchasing {

using Analytics::IAnalyticsReporter;
using Analytics::TransactionTypes;
using GameItems::GameItemAmount;

Shop::Shop(Ref<IPurchaseHandlersRegistry> handlersRegistry, Ref<IAnalyticsReporter> analyticsReporter,
    Ref<IProductDeliveryService> deliveryService, Ref<IPaymentService> paymentService,
    Ref<IStorePurchaseResolver> storePurchaseResolver)
    : handlersRegistry(std::move(handlersRegistry))
    , analyticsReporter(std::move(analyticsReporter))
    , deliveryService(std::move(deliveryService))
    , paymentService(std::move(paymentService))
    , handlerResolver(std::move(storePurchaseResolver))
{
}

Fibers::Routine Shop::Purchase(
    Ref<Purchasing::Purchase> purchase, std::string analyticsTag, Ref<ResultBox<PurchaseResult>> result)
{
    result->value.reset();
    const auto completed = MakeRef<ResultBox<CompletedPurchaseResult>>();
    // The type of the box picks the overload that fills a CompletedPurchaseResult.
    co_yield Purchase(purchase, analyticsTag, completed);
    // An empty box becomes false here, so a caller of this form finds a value once the routine has
    // ended normally.
    result->value = PurchaseResult{completed->value && completed->value->Success};
}

Fibers::Routine Shop::Purchase(
    Ref<Purchasing::Purchase> purchase, std::string analyticsTag, Ref<ResultBox<CompletedPurchaseResult>> result)
{
    // The interceptor takes the place of the reporter, so PurchaseItems needs no branch for the
    // older forms.
    return PurchaseItems(std::move(purchase), {.AnalyticsTag = std::move(analyticsTag)}, std::move(result),
        MakeRef<Analytics::LegacyAnalyticsInterceptor>(analyticsReporter));
}

Fibers::Routine Shop::Purchase(
    Ref<Purchasing::Purchase> purchase, Context context, Ref<ResultBox<CompletedPurchaseResult>> result)
{
    return PurchaseItems(std::move(purchase), std::move(context), std::move(result), analyticsReporter);
}

// The parameters are held by value because the routine suspends, and references to the caller's
// arguments might not outlive that.
Fibers::Routine Shop::PurchaseItems(Ref<Purchasing::Purchase> wanted, Context context,
    Ref<ResultBox<CompletedPurchaseResult>> result, Ref<IAnalyticsReporter> reporter)
{
    result->value.reset(); // A success left in it from another purchase would grant this one for nothing.

    const Engine::TypeId purchaseType = Engine::AnyRef(wanted).Type();
    const auto resolution = MakeRef<ResultBox<StoreResolverResult>>();
    // The lookup throws for a class without handlers, before anything is charged or logged.
    co_yield handlerResolver.Resolve(handlersRegistry->GetPurchaseHandlers(purchaseType), wanted, resolution);
    if (!resolution->value) {
        result->value = {.ErrorMessage = "Purchase was not resolved, probably cancelled by user."};
        co_return;
    }
    // The resolver may have put another purchase in place of the wanted one, so only this one is
    // used from here on.
    const auto [handler, purchase] = *resolution->value;
    if (!handler) {
        result->value = {.ErrorMessage = "No handler found for purchase type: " + Engine::SimpleTypeName(purchaseType)};
        co_return;
    }

    // Made once a handler is settled, so a purchase that was called off uses up no id and logs no
    // start.
    const std::string id = economyIds.Create();
    reporter->LogPurchaseStarted(*purchase, context.AnalyticsTag);
    co_yield handler->Purchase(id, purchase, context.AnalyticsTag, result);
    // The handler's own result stays in the box for the caller. Of the events logged here, only
    // the start has gone out.
    if (!result->value || !result->value->Success)
        co_return;

    const PurchaseInfoDto info{context.AnalyticsTag, result->value->SessionId, result->value->TransactionDataId};
    try {
        Deliver(id, purchase->Rewards.Items, context);
    } catch (...) {
        // Some rewards are in, and a payment that isn't confirmed would bring them again.
        handler->OnRewardsDelivered(id);
        // The caller gets the exception while the box still holds the successful payment; none of
        // the events below are logged.
        throw;
    }
    // Outside the try block, so the handler isn't called a second time if this throws, and ahead
    // of the reports, so that trouble in them can't keep it from being told.
    handler->OnRewardsDelivered(id);
    reporter->LogEconomyChanged(id, purchase->PurchaseTypeName(), TransactionTypes::Exchange, context);
    reporter->LogItemsDelivered(id, purchase->Rewards.Items, context);
    // The loop binds to a member of the temporary Cost, which keeps the whole Cost alive until the
    // loop ends.
    for (const GameItemAmount& paid : purchase->GetCost().GameItemCosts)
        reporter->LogItemsUsed(id, paid, context);
    reporter->LogPurchaseCompleted(*purchase, info, false);
}

TransactionResult Shop::Spend(const GameItemAmount& item, const Context& context)
{
    const std::string id = economyIds.Create();
    analyticsReporter->LogEconomyChanged(id, TransactionTypes::Withdrawal, context);
    analyticsReporter->LogItemsUsed(id, item, context);
    const TransactionCode code = paymentService->Process(id, item, context).result;
    // A failed payment returns no id, although the events logged above carry one.
    return code == TransactionCode::Success ? TransactionResult::Success(id) : TransactionResult::Failed(code);
}

// A list of one, so that single gifts take the same path as several.
TransactionResult Shop::Give(const GameItemAmount& item, const Context& context)
{
    return Give(std::vector{item}, context);
}

TransactionResult Shop::Give(const std::vector<GameItemAmount>& items, const Context& context)
{
    const std::string id = economyIds.Create();
    // Throws when the delivery fails; neither event is logged then.
    Deliver(id, items, context);
    analyticsReporter->LogEconomyChanged(id, TransactionTypes::Deposit, context);
    analyticsReporter->LogItemsDelivered(id, items, context);
    return TransactionResult::Success(id);
}

// Only the entries are passed on, so the analytics tag is taken from the context.
TransactionResult Shop::Give(const GameItems::GameItemsDistributionPackage& package, const Context& context)
{
    return Give(package.IterateEntries(), context);
}

// Makes a failed delivery an exception, so callers have no result to check. The message can be
// dereferenced because Succeeded is false only when there is one.
void Shop::Deliver(const std::string& id, const std::vector<GameItemAmount>& items, const Context& context)
{
    const DeliveryResult delivery = deliveryService->Deliver(id, items, context);
    if (!delivery.Succeeded())
        throw CannotDeliverProductsException(*delivery.ErrorMessage);
}

} // namespace KorvaneModules::Purchasing
