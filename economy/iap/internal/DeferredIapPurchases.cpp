/*
 * Gives the goods of a payment that arrives outside its purchase. Both methods look up the record
 * by product identifier in the purchase book, which tells what was offered. The goods are
 * distributed first, then the record goes to the completed list and is closed in the book, and the
 * report comes last.
 */
#include "economy/iap/internal/DeferredIapPurchases.h"

#include "economy/iap/internal/AnalyticsReporter.h"
#include "engine/core/Guard.h"

namespace KorvaneModules::IAPPurchasing {

using InAppPurchase::Data::PurchaseEventData;

DeferredIapPurchases::DeferredIapPurchases(Ref<PurchaseBook> book, Ref<ICompletedDeferredPurchases> completed,
    Ref<GameItems::IGameItemsDistributor> distributor, Ref<Purchasing::Analytics::IAnalyticsReporter> reporter)
    : book(std::move(book))
    , completed(std::move(completed))
    , distributor(std::move(distributor))
    , reporter(std::move(reporter))
{
}

bool DeferredIapPurchases::CanHandlePurchase(const PurchaseEventData& purchase) const
{
    return static_cast<bool>(book->Find(purchase.ProductIdentifier));
}

void DeferredIapPurchases::GivePurchaseRewards(const PurchaseEventData& purchase)
{
    const Ref<SerializablePurchase> record = book->Find(purchase.ProductIdentifier);
    // CanHandlePurchase is a separate call, so the record is looked up again and may be missing
    // here.
    if (!record)
        return;

    // When one item fails the others are in, and mustn't come again with the next delivery.
    const GameItems::GameItemsDistributionPackage package{record->GameItems, record->AnalyticsTag.value_or("")};
    Engine::Guard::Run([&] { distributor->Distribute(package); });
    completed->Add(record);
    book->Close(record, nullptr, purchase.TransactionData);

    // Everything the player gets is done by now, and an error in the report goes no further.
    InAppPurchase::Analytics::ReportSafely([&] {
        // A missing tag stays missing in the report, while the package above takes an empty string
        // for it.
        reporter->LogPurchaseCompleted(IAPPurchase(record->IapIdentifier, record->GameItems),
            {record->AnalyticsTag, purchase.SessionId, purchase.TransactionData->Id()}, true);
    });
}

} // namespace KorvaneModules::IAPPurchasing
