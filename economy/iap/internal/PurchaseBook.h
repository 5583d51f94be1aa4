#pragma once

#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/IShopOffers.h"
#include "economy/iap/PersistedPurchases.h"

namespace KorvaneModules::IAPPurchasing {

/// The bookkeeping that a payment goes through on either road: within its purchase, or delivered late.
class PurchaseBook final : public IShopOffersRegistry {
public:
    PurchaseBook(Ref<Korvane::IUserSettings> userSettings, Ref<InAppPurchase::GrantedTransactions> grantedTransactions);

    void Register(Ref<IShopOffers> shopOffers) override { offers = std::move(shopOffers); }

    /// Call it before the store is asked. On return the record is on the disk, unless that is full.
    void Open(const Ref<SerializablePurchase>& record);
    /// For a purchase that will never be paid.
    void Drop(const Ref<SerializablePurchase>& record) { pending.Remove(record); }
    /// What a payment for the product brings: its latest pending record, else the shop's offer, else none.
    Ref<SerializablePurchase> Find(const std::string& productId) const;

    /// True for a payment whose goods were given before; it is only confirmed again.
    bool SettleIfRepeated(const Ref<InAppPurchase::Data::ITransactionData>& transaction);
    /// Call it in the step that gave the goods. The purchase is none for a late payment.
    void Close(const Ref<SerializablePurchase>& record, const Ref<Purchasing::Purchase>& purchase,
        const Ref<InAppPurchase::Data::ITransactionData>& transaction);

private:
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<InAppPurchase::GrantedTransactions> grantedTransactions;
    PersistedPendingDeferredIapPurchases pending;
    Ref<IShopOffers> offers;
};

} // namespace KorvaneModules::IAPPurchasing
