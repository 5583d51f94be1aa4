/*
 * Plays a store inside the process: products come from the configuration and payments from new
 * guids. CreateSpecifics wires the parts together, with one purchase request object serving as the
 * event listener too. Executing a purchase fills the caller's result and then raises the payment
 * event, so a single call drives both the direct answer and the delivery path.
 */
#include "economy/iap/internal/DevelopmentStore.h"

#if QUARLOW_DEVELOPMENT

#include "engine/text/NumberText.h"

namespace KorvaneModules::InAppPurchase::DevelopmentStore {

void InitializerStatus::SetReadyState()
{
    // The flag and the text change together, so a ready status has no error left over from an
    // earlier failure.
    isReady = true;
    error.clear();
}

void InitializerStatus::SetErrorState(std::string reason)
{
    isReady = false;
    error = std::move(reason);
}

Fibers::Routine DevelopmentStoreInitializer::WaitForStoreInitialization(float, Box<Results::Result> result)
{
    result->value = {true};
    co_yield Fibers::NextFrame;
}

DevelopmentProductsRequest::DevelopmentProductsRequest(Ref<IProducts> products)
    : products(std::move(products))
{
}

Fibers::Routine DevelopmentProductsRequest::Execute(
    std::vector<std::string>, Box<Results::RequestProductsResult> result)
{
    // The list of expected ids isn't looked at: each configured product is reported, with its
    // configured price once as a plain number and once as the formatted text.
    result->value = {Results::Result{true}};
    for (const Ref<InAppProduct>& product : products->GetConfigDefinedProducts()) {
        const Data::InAppProductKorvaneInfo& info = product->KorvaneInfo();
        result->value.StoreProductsReceived.push_back({product->Identifier(), product->Title(), info.Description,
            Engine::NumberText::General(info.Price), "", info.CurrencyCode, product->FormattedPrice()});
    }
    co_yield Fibers::NextFrame;
}

DevelopmentPurchaseRequest::DevelopmentPurchaseRequest(Ref<Logging::IIAPLogger> logger)
    : logger(std::move(logger))
{
}

Fibers::Routine DevelopmentPurchaseRequest::Execute(Data::PurchaseSession session, Box<Results::PurchaseResult> result)
{
    const std::string id = Engine::Guid::New();
    logger->Log("[Editor Purchase Request] with id: " + id);
    const auto transaction = MakeRef<DevelopmentStoreTransactionData>(id);
    // The result is filled before the event is raised, so a handler that runs inside Raise finds
    // it complete. The new guid stands both for the session and for the transaction.
    result->value = {statusToReturn, "", id, transaction};
    purchaseSucceeded.Raise({session.Product->Identifier(), id, transaction});
    // Without a yield in the body, this statement is what makes the function a coroutine.
    co_return;
}

void DevelopmentPurchaseRequest::TriggerPurchaseSucceededEvent(const InAppProduct& product)
{
    // Each call makes a new id, so two calls count as two payments and not as one that is
    // repeated.
    const std::string id = Engine::Guid::New();
    purchaseSucceeded.Raise({product.Identifier(), id, MakeRef<DevelopmentStoreTransactionData>(id)});
}

DevelopmentRequestFactory::DevelopmentRequestFactory(
    Ref<IStoreProductsRequest> productsRequest, Ref<IStorePurchaseRequest> purchaseRequest)
    : productsRequest(std::move(productsRequest))
    , purchaseRequest(std::move(purchaseRequest))
{
}

PlatformSpecifics CreateSpecifics(const Ref<Logging::IIAPLogger>& logger, const Ref<IProducts>& products)
{
    // Handed on twice on purpose: subscribers of the listener hear the payments that Execute
    // raises only because both roles are the same object.
    const auto purchaseRequest = MakeRef<DevelopmentPurchaseRequest>(logger);
    return {"development",
        MakeRef<DevelopmentRequestFactory>(MakeRef<DevelopmentProductsRequest>(products), purchaseRequest),
        purchaseRequest, MakeRef<DevelopmentStoreInitializer>()};
}

} // namespace KorvaneModules::InAppPurchase::DevelopmentStore

#endif
