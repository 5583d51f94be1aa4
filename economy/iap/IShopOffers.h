#pragma once

#include "economy/iap/IAPPurchase.h"

namespace KorvaneModules::IAPPurchasing {

struct SerializablePurchase;

/// What a grant needs to know of the shop. Products are named by their full ids.
class IShopOffers {
public:
    virtual ~IShopOffers() = default;

    /// The purchase of the first entry that sells the product, or none.
    virtual Ref<IAPPurchase> FindOffer(const std::string& productId) const = 0;
    /// Once for each payment, just before its goods are written: counts the entry that holds this very purchase, or
    /// else the one that sells the product with these goods, or else the first that sells it. The purchase is none for
    /// a late delivery.
    virtual void CountPurchase(const SerializablePurchase& paid, const Ref<Purchasing::Purchase>& purchase) = 0;
};

/// The shop makes itself known here while the systems are built.
class IShopOffersRegistry {
public:
    virtual ~IShopOffersRegistry() = default;

    /// The offers are kept for the whole run by a part of `IShop`, so they mustn't own the shop in turn.
    virtual void Register(Ref<IShopOffers> offers) = 0;
};

} // namespace KorvaneModules::IAPPurchasing
