/*
 * Tracks what a payment is to bring, from before the store is asked until the goods are given.
 * `Open` saves a pending record, `Find` gets it back when the payment arrives, and `Close` removes
 * it and settles the transaction. `SettleIfRepeated` belongs before the goods are given, as it
 * catches payments that already brought theirs.
 */
#include "economy/iap/internal/PurchaseBook.h"

#include "engine/core/Guard.h"

namespace KorvaneModules::IAPPurchasing {

PurchaseBook::PurchaseBook(
    Ref<Korvane::IUserSettings> userSettings, Ref<InAppPurchase::GrantedTransactions> grantedTransactions)
    : userSettings(std::move(userSettings))
    , grantedTransactions(std::move(grantedTransactions))
{
}

void PurchaseBook::Open(const Ref<SerializablePurchase>& record)
{
    pending.Add(record);
    userSettings->SaveImmediate(); // Should it fail, the shop's offer stands in for the record.
}

Ref<SerializablePurchase> PurchaseBook::Find(const std::string& productId) const
{
    if (Ref<SerializablePurchase> record = pending.Get(productId))
        return record;
    // Until offers are registered, only pending records can answer.
    const Ref<IAPPurchase> offer = offers ? offers->FindOffer(productId) : nullptr;
    if (!offer)
        return nullptr;
    // Built for this call and not added to `pending`, so a later `Find` goes through the offers
    // again.
    return MakeRef<SerializablePurchase>(SerializablePurchase{"Shop", productId, offer->Rewards});
}

bool PurchaseBook::SettleIfRepeated(const Ref<InAppPurchase::Data::ITransactionData>& transaction)
{
    if (!grantedTransactions->WasGranted(transaction))
        return false;
    grantedTransactions->Settle(transaction);
    return true;
}

void PurchaseBook::Close(const Ref<SerializablePurchase>& record, const Ref<Purchasing::Purchase>& purchase,
    const Ref<InAppPurchase::Data::ITransactionData>& transaction)
{
    pending.Remove(record);
    if (offers) // The goods are given: whatever happens here, the transaction has to be remembered.
        Engine::Guard::Run([&] { offers->CountPurchase(*record, purchase); });
    grantedTransactions->Settle(transaction);
}

} // namespace KorvaneModules::IAPPurchasing
