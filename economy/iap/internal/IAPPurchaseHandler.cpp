/*
 * Takes a purchase for real money from the product lookup through the store flow to its result. A
 * record is opened in the book before the store is asked; afterwards it is dropped, left open or,
 * after a success, kept in the paid map under the economy change id. OnRewardsDelivered later
 * takes it from there and closes it, so it has to be called with the id that Purchase was given.
 */
#include "economy/iap/internal/IAPPurchaseHandler.h"

#include "engine/core/Log.h"

namespace KorvaneModules::IAPPurchasing {

using InAppPurchase::Data::PurchaseStatus;
using Purchasing::CompletedPurchaseResult;

IAPPurchaseHandler::IAPPurchaseHandler(Ref<InAppPurchase::IProducts> products,
    Ref<InAppPurchase::IPurchaseFlowFactory> flowFactory, Ref<PurchaseBook> book)
    : products(std::move(products))
    , flowFactory(std::move(flowFactory))
    , book(std::move(book))
{
}

Fibers::Routine IAPPurchaseHandler::Purchase(std::string economyChangeId, Ref<Purchasing::Purchase> purchase,
    std::optional<std::string> analyticsTag, Ref<Purchasing::ResultBox<CompletedPurchaseResult>> result)
{
    // Failure is the default, so the early exit and each branch but the successful one can leave
    // the result alone.
    result->value = CompletedPurchaseResult::FailedPurchaseResult();
    const std::string productId = InAppPurchase::Data::InAppProductKorvaneInfo::IdentifierPrefix()
        + Engine::Cast<IAPPurchase>(purchase)->IAPIdentifier;
    const Ref<InAppPurchase::InAppProduct> product = products->GetProductFromIdentifier(productId);
    if (!product) {
        Engine::Log::Error("InAppProduct is null. IapIdentifier={}", productId);
        co_return;
    }

    const auto record = MakeRef<SerializablePurchase>(SerializablePurchase{analyticsTag, productId, purchase->Rewards});
    // Opened before the flow starts, so the rewards are on record even if the payment arrives
    // after this routine has ended.
    book->Open(record);
    const Ref<InAppPurchase::IPurchaseFlow> flow = flowFactory->CreatePurchaseFlow();
    const auto answered = InAppPurchase::MakeBox<InAppPurchase::Results::PurchaseResult>();
    co_yield flow->DoPurchase(product, answered, economyChangeId);

    // Whatever else the store says, the money may still be taken: the record then waits for the late delivery. Where an
    // earlier purchase of the product is open, that is the one to be paid, and brings what it was made for.
    const InAppPurchase::Results::PurchaseResult& answer = answered->value;
    // A plain Failed from a store that was asked isn't among these cases, so its record stays
    // open. The same status with WasStoreAsked false drops it.
    const bool isNeverPaid = answer.Status == PurchaseStatus::Cancelled
        || answer.Status == PurchaseStatus::AnotherPurchaseInProgress || !answer.WasStoreAsked;
    if (isNeverPaid) {
        book->Drop(record);
    } else if (answer.Status == PurchaseStatus::Succeeded && !book->SettleIfRepeated(answer.TransactionData)) {
        // Reached only if SettleIfRepeated returns false. If it returns true, nothing is entered
        // here and the result stays a failure.
        paid.Set(economyChangeId, {record, purchase, answer.TransactionData});
        result->value = {.TransactionDataId = answer.TransactionData->Id(),
            .SessionId = answer.SessionId,
            .IAPIdentifier = product->Identifier(),
            .Success = true};
    }
}

void IAPPurchaseHandler::OnRewardsDelivered(const std::string& economyChangeId)
{
    // Copied, because the entry is removed before the book gets its three parts.
    const Paid done = paid.At(economyChangeId);
    paid.Remove(economyChangeId);
    book->Close(done.record, done.purchase, done.transaction);
}

} // namespace KorvaneModules::IAPPurchasing
