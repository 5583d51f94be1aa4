/*
 * Sends one purchase request to the store, waits for its answer and reports the outcome to
 * analytics. `isProcessing` is held from before the request until after the report, so a second
 * call in that time is refused.
 */
#include "economy/iap/internal/Purchaser.h"

#include "fibers/Fiber.h"

namespace KorvaneModules::InAppPurchase {

Purchaser::Purchaser(
    Ref<IStoreRequestFactory> requestFactory, Ref<Analytics::IAnalyticsReporter> reporter, Ref<IUser> user)
    : requestFactory(std::move(requestFactory))
    , reporter(std::move(reporter))
    , user(std::move(user))
{
}

Fibers::Routine Purchaser::Purchase(Data::PurchaseSession session, Box<Results::PurchaseResult> result)
{
    // The refusal goes back to the caller alone: nothing is reported and the store isn't asked.
    if (isProcessing) {
        result->value = {Data::PurchaseStatus::Failed, "A purchase is already in progress.", session.Id};
        co_return;
    }
    isProcessing = true;
    co_yield Fibers::Fiber::OnExit([this] { isProcessing = false; });

    const Ref<IStorePurchaseRequest> request = requestFactory->CreatePurchaseRequest();
    co_yield request->Execute(session, result);
    // Set after the request, which may write the whole result and would then clear it.
    result->value.WasStoreAsked = true;
    co_yield Fibers::NextFrame;
    Report(result->value, *session.Product);
}

void Purchaser::Report(const Results::PurchaseResult& result, const InAppProduct& product)
{
    // A success has to carry its transaction data, whose id is read here. A status outside these
    // three isn't reported.
    if (result.Status == Data::PurchaseStatus::Succeeded) {
        Analytics::ReportIfFirst({product.Identifier(), result.SessionId, result.TransactionData}, *user, *reporter);
        reporter->LogPurchaseSucceeded(result.SessionId, product, result.TransactionData->Id());
    } else if (result.Status == Data::PurchaseStatus::Cancelled) {
        reporter->LogPurchaseCancelled(result.SessionId, product, result.Error);
    } else if (result.Status == Data::PurchaseStatus::Failed) {
        reporter->LogPurchaseFailed(result.SessionId, product, result.Error);
    }
}

} // namespace KorvaneModules::InAppPurchase
